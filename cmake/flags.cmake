# The compiler's options for code that has to give the same bits everywhere. They are options of targets, which come last
# on the command line and so hold over whatever a parent project or the environment asks for.

# Every operation rounds once, to its own type.
function(qrai_compute_exactly target)
  # Clang warns where -fno-fast-math finds fusing on; SHELL keeps CMake from dropping the option's repetition below.
  target_compile_options(${target} PRIVATE "$<$<CXX_COMPILER_ID:Clang>:SHELL:-ffp-contract=off>")
  # No vector code is made from straight-line code: there GCC 12 drops the rounding of two neighbouring doubles to floats.
  target_compile_options(${target} PRIVATE -fno-fast-math -ffp-contract=off -fno-tree-slp-vectorize)
  if(QRAI_PROCESSOR STREQUAL x86)
    # The x87 unit would keep more digits than the types have.
    target_compile_options(${target} PRIVATE -msse2 -mfpmath=sse)
  elseif(NOT QRAI_PROCESSOR STREQUAL x86-64)
    # Where a loop keeps several integer sums in two vectors, GCC 12 for aarch64 hands only the first of them on to the vector
    # code for the loop's last rounds. So these stay scalar.
    target_compile_options(${target} PRIVATE $<$<CXX_COMPILER_ID:GNU>:--param=vect-epilogues-nomask=0>)
  endif()
  # Linked with fast mathematics, which -Ofast includes, a library makes every process that loads it flush tiny numbers to 0.
  # The options are given as libraries, since only those come after LDFLAGS with every generator.
  target_link_libraries(${target} PRIVATE -fno-fast-math -fno-unsafe-math-optimizations -O3)
endfunction()

# Compiles a target as the library's own code, for one processor level.
function(qrai_compile_for target level)
  qrai_compute_exactly(${target})
  target_compile_definitions(${target} PRIVATE QRAI_BUILDING)

  # Without the two flags on errno and traps, square roots and roundings don't become vector code. Pixels are also moved as
  # words of their size, hence no strict aliasing. Clang doesn't know gnu::noclone.
  target_compile_options(${target} PRIVATE -fno-math-errno -fno-trapping-math -fno-strict-aliasing -Wno-unknown-attributes)
  # How vectors wider than the registers are passed is of no concern: no exported function takes one.
  target_compile_options(${target} PRIVATE -Wno-psabi)
  if(QRAI_SANITIZE)
    target_compile_options(${target} PRIVATE -O1 -UNDEBUG)
  else()
    # Whoever debugs a parent project steps through that, and wants the library fast.
    set(is_fast $<NOT:$<AND:$<BOOL:${PROJECT_IS_TOP_LEVEL}>,$<CONFIG:Debug>>>)
    # Below -O3 GCC leaves most loops scalar.
    target_compile_options(${target} PRIVATE $<${is_fast}:-O3>)
    target_compile_definitions(${target} PRIVATE $<${is_fast}:NDEBUG>)
  endif()

  if(WIN32 AND QRAI_PROCESSOR STREQUAL x86)
    # Callers align their stack to 4 bytes only.
    target_compile_options(${target} PRIVATE -mstackrealign)
  elseif(WIN32 AND QRAI_PROCESSOR STREQUAL x86-64)
    # Here GCC aligns the stack to 16 bytes only, and yet puts wider vectors there with instructions that want more.
    target_compile_options(${target} PRIVATE $<$<CXX_COMPILER_ID:GNU>:-Wa,-muse-unaligned-vector-move>)
  endif()

  if(NOT level STREQUAL generic)
    target_compile_options(${target} PRIVATE -march=${level})
    # GCC copies and clears what it knows to be short with string instructions, which take longer to start than a call. And
    # where a short loop or its function happens to begin may cost it a third of its speed.
    target_compile_options(${target} PRIVATE
      $<$<CXX_COMPILER_ID:GNU>:-mmemcpy-strategy=libcall:-1:align -mmemset-strategy=libcall:-1:align>
      $<$<CXX_COMPILER_ID:GNU>:-falign-loops=32 -falign-functions=64>)
  endif()
endfunction()
