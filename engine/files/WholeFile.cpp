#include "engine/files/WholeFile.h"

#include "engine/objects/Finally.h"

#include <atomic>
#include <cerrno>
#include <fstream>
#include <system_error>

#include <unistd.h>

namespace Engine {
namespace {

/// Returns a temporary name that no other thread or process uses.
std::filesystem::path TemporaryPath(std::filesystem::path path) {
    static std::atomic<int> count = 0;
    path += "." + std::to_string(::getpid()) + "-" + std::to_string(++count);
    path += TemporaryExtension;
    return path;
}

}  // namespace

std::optional<std::string> ReadWholeFile(const std::filesystem::path& path) {
    if (!std::filesystem::exists(path)) return {};
    if (std::filesystem::is_directory(path)) {
        throw std::filesystem::filesystem_error("reading", path, std::make_error_code(std::errc::is_a_directory));
    }
    std::ifstream file(path, std::ios::binary);
    std::string bytes(file ? std::filesystem::file_size(path) : 0, '\0');
    if (!file || !file.read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) {
        throw std::filesystem::filesystem_error("reading", path, std::error_code(errno, std::generic_category()));
    }
    return bytes;
}

void WriteWholeFile(const std::filesystem::path& path, std::string_view bytes, Disk& disk) try {
    if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path());
    const auto temporary = TemporaryPath(path);
    try {
        const int file = disk.Open(temporary);
        {
            const Finally close([&] { disk.Close(file); });
            disk.Write(file, bytes);
            disk.Flush(file);  // before renaming: a power cut could otherwise leave an empty file under the new name
        }
        disk.Rename(temporary, path);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(temporary, ignored);
        throw;
    }
} catch (const std::filesystem::filesystem_error&) {
    throw;
} catch (const std::system_error& failure) {
    throw std::filesystem::filesystem_error(failure.what(), path, failure.code());
}

std::filesystem::path QuarantineFile(const std::filesystem::path& path) {
    constexpr int MaxFiles = 9;
    std::filesystem::path quarantined;
    for (int number = 1; number <= MaxFiles; ++number) {
        quarantined = path;
        quarantined += number == 1 ? ".damaged" : ".damaged" + std::to_string(number);
        if (!std::filesystem::exists(quarantined)) break;
    }
    std::filesystem::rename(path, quarantined);
    return quarantined;
}

}  // namespace Engine
