#include "engine/files/WholeFile.h"

#include "engine/objects/Finally.h"

#include <cerrno>
#include <fstream>
#include <system_error>

namespace Engine {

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
    auto beside = path;
    beside += ".new";
    const int file = disk.Open(beside);
    {
        const Finally close([&] { disk.Close(file); });
        disk.Write(file, bytes);
        disk.Flush(file);  // before the renaming: otherwise a loss of power could leave the new name on an empty file
    }
    disk.Rename(beside, path);
} catch (const std::filesystem::filesystem_error&) {
    throw;
} catch (const std::system_error& failure) {
    throw std::filesystem::filesystem_error(failure.what(), path, failure.code());
}

}  // namespace Engine
