// For programs built with the address sanitizer: what the drivers and fontconfig never free is not ours to report.
// Unloaded libraries have no names any more that a suppression could match, so they all stay loaded.
#if __has_feature(address_sanitizer)

extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig\n"
           "leak:libEGL\n"
           "leak:libGL\n"
           "leak:swrast_dri\n"
           "leak:libLLVM\n"
           "leak:libX11\n"
           "leak:libdbus\n";
}

// Half the stack of an allocation is enough to find it, filling memory or giving it back finds nothing, and threads come
// and go too often for large copies of their stacks. All of that takes a third of the tests' time.
extern "C" const char* __asan_default_options() {
    return "malloc_context_size=10:max_malloc_fill_size=0:quarantine_size_mb=4:thread_local_quarantine_size_kb=64:"
           "allocator_release_to_os_interval_ms=-1:max_uar_stack_size_log=16";
}

extern "C" int dlclose(void*) { return 0; }

#endif
