#if __has_feature(address_sanitizer)

/// Every dynamic_cast compares type names, and every allocation records its stack: both are dear at the defaults.
extern "C" const char* __asan_default_options() {
    return "intercept_strcmp=0:malloc_context_size=10:quarantine_size_mb=64";
}

/// The software rasteriser's and OpenSSL's worker threads keep caches that they do not free at exit.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:swrast_dri.so\nleak:libgallium\nleak:CRYPTO_zalloc\n";
}

extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}

#endif
