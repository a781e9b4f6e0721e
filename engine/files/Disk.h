#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

/// The steps of writing a file. Each throws if it fails. Tests override them to simulate errors and power cuts.
class Disk {
public:
    virtual ~Disk() = default;
    static Disk& Real();

    /// Opens a new, empty file for writing.
    virtual int Open(const std::filesystem::path& path);
    virtual void Write(int file, std::string_view bytes);
    /// Flushes the file to the device: what was written before survives a power cut.
    virtual void Flush(int file);
    virtual void Close(int file);
    /// Replaces `to` atomically. The change survives a power cut as well.
    virtual void Rename(const std::filesystem::path& from, const std::filesystem::path& to);
    virtual void Remove(const std::filesystem::path& path);
};

}  // namespace Engine
