#if __has_feature(address_sanitizer)

/// The software rasteriser's and OpenSSL's worker threads keep caches that they do not free at exit.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:swrast_dri.so\nleak:CRYPTO_zalloc\n";
}

extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}

#endif
