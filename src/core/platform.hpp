/// What the library assumes of compiler and processor. Without it results would be wrong and nothing would tell, so such a
/// build is refused. cmake/flags.cmake has the options that comply.
#pragma once

#if defined(__FAST_MATH__) || defined(__ASSOCIATIVE_MATH__) || defined(__RECIPROCAL_MATH__) || defined(__NO_SIGNED_ZEROS__) \
    || __FINITE_MATH_ONLY__
#error "qrai needs exact floating-point arithmetic: compile it without -ffast-math and its parts"
#endif

// 16 differs from 0 for half-precision numbers only.
#if __FLT_EVAL_METHOD__ != 0 && __FLT_EVAL_METHOD__ != 16
#error "qrai needs arithmetic without excess precision: on x86 compile it with -msse2 -mfpmath=sse"
#endif

#if __BYTE_ORDER__ != __ORDER_LITTLE_ENDIAN__
#error "qrai needs a little-endian processor"
#endif

/// For small functions on vectors: one that is called sends all the registers around it to memory.
#define QRAI_INLINE [[gnu::always_inline]] inline

namespace qrai {

/// In bytes. Where it is another, only speed suffers.
inline constexpr int cacheLine = 64;

}  // namespace qrai
