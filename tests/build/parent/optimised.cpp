/// One more source of the library, which gets the options of the others.
#if !defined __OPTIMIZE__ || !defined NDEBUG
#error "the parent project's build type has reached the library"
#endif
