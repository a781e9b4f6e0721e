#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

/// The steps that writing a file is made of. Each throws what went wrong. Tests put a disk of their own in between that
/// fails, or loses its power, at any of them.
class Disk {
public:
    virtual ~Disk() = default;
    static Disk& Real();

    /// Opens a new, empty file for writing.
    virtual int Open(const std::filesystem::path& path);
    virtual void Write(int file, std::string_view bytes);
    /// What was written survives a loss of power from here on.
    virtual void Flush(int file);
    virtual void Close(int file);
    /// Takes the place of what was there, in one go, and survives a loss of power as well.
    virtual void Rename(const std::filesystem::path& from, const std::filesystem::path& to);
    virtual void Remove(const std::filesystem::path& path);
};

}  // namespace Engine
