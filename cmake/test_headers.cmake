# What every test file sees before its first line.

# On 32-bit Windows a __stdcall function doesn't fit a plain function pointer, and tests keep the library's functions in
# tables of those, beside lambdas. So there each function's name becomes a macro for a plain function that calls it.
if(WIN32 AND QRAI_PROCESSOR STREQUAL x86)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/include/*.h)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${headers})
  set(macros "")
  foreach(header IN LISTS headers)
    file(READ ${header} text)
    string(REGEX MATCHALL "\nQRAI_API\\([^)]*\\) qrai[A-Za-z0-9_]+" names "${text}")
    list(TRANSFORM names REPLACE ".* (.+)" "#define \\1 qrai::test::Plain<\\1>::call\n")
    string(APPEND macros ${names})
  endforeach()
  set(plain_calls ${CMAKE_CURRENT_BINARY_DIR}/plain_calls.hpp)
  configure_file(${PROJECT_SOURCE_DIR}/tests/support/plain_calls.hpp.in ${plain_calls} @ONLY)
endif()

function(qrai_include_plain_calls target)
  if(plain_calls)
    target_compile_options(${target} PRIVATE -include ${plain_calls})
  endif()
endfunction()

# Reading GoogleTest's and the standard's headers is half of a test file's compile time, so the families' programs share them
# precompiled: except behind a compiler cache, which precompiled headers defeat.
function(qrai_use_test_headers target)
  if(plain_calls)
    # The tests align their stack no better than other compilers' programs do.
    target_compile_options(${target} PRIVATE -mpreferred-stack-boundary=2)
  endif()

  if(CMAKE_CXX_COMPILER_LAUNCHER)
    qrai_include_plain_calls(${target})
  elseif(target STREQUAL precompiled)
    target_precompile_headers(precompiled PRIVATE <gtest/gtest.h> <algorithm> <cmath> <random> ${plain_calls})
  else()
    target_precompile_headers(${target} REUSE_FROM precompiled)
  endif()
endfunction()
