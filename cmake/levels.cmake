# QRAI_LEVELS: the processor levels that the library is built for, once for each and from the same sources. A level is a value
# of -march, or "generic" for what the compiler assumes by itself. The first must be the lowest.

if(NOT CMAKE_SYSTEM_PROCESSOR MATCHES "^(x86|x86_64|AMD64|amd64|i.86)$")
  set(QRAI_PROCESSOR ${CMAKE_SYSTEM_PROCESSOR})
elseif(CMAKE_SIZEOF_VOID_P EQUAL 8)
  set(QRAI_PROCESSOR x86-64)
else()
  set(QRAI_PROCESSOR x86)
endif()

# Only Linux's loader chooses among levels, and only where they are installed: a parent project links to the one it builds.
set(loader_chooses OFF)
if(CMAKE_SYSTEM_NAME STREQUAL Linux AND PROJECT_IS_TOP_LEVEL)
  set(loader_chooses ON)
endif()

if(NOT QRAI_PROCESSOR STREQUAL x86-64)
  set(levels generic)
elseif(loader_chooses)
  set(levels x86-64 x86-64-v3 x86-64-v4)
else()
  set(levels x86-64)
endif()
set(QRAI_LEVELS ${levels} CACHE STRING "Processor levels to build the library for")

list(LENGTH QRAI_LEVELS count)
if(NOT count EQUAL 1 AND NOT loader_chooses)
  message(FATAL_ERROR "Nothing would choose among the levels \"${QRAI_LEVELS}\" here: set QRAI_LEVELS to one.")
endif()
