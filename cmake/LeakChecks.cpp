// Part of every program that is built with checks for memory faults.

/// Drivers leave memory behind and are unloaded before the leaks are looked at. Kept in place, they can be
/// told from our own code.
extern "C" int dlclose(void*) { return 0; }

extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libEGL\nleak:libGL\nleak:libgallium\nleak:libdrm\nleak:libdbus\n";
}
