// Linked into every program that is built with memory checks.

/// Graphics drivers leak memory and are unloaded before the leak check. Keeping them loaded lets the check tell their
/// leaks from ours.
extern "C" int dlclose(void*) { return 0; }

extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libEGL\nleak:libGL\nleak:libgallium\nleak:libdrm\nleak:libdbus\n";
}
