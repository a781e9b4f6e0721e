#pragma once

// Counts heap allocations by replacing the global `operator new`. Only for programs with a single source file.

#include <cstdlib>
#include <new>

inline long allocations = 0;

#if !__has_feature(thread_sanitizer)  // which replaces these operators itself
void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
#endif
