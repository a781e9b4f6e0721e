#include "engine/files/Disk.h"

#include <cerrno>
#include <system_error>

#include <fcntl.h>
#include <unistd.h>

namespace Engine {
namespace {

[[noreturn]] void Fail(const char* step) { throw std::system_error(errno, std::generic_category(), step); }

}  // namespace

Disk& Disk::Real() {
    static auto& disk = *new Disk;  // never destroyed: the writer's thread outlives static objects
    return disk;
}

int Disk::Open(const std::filesystem::path& path) {
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) Fail("opening");
    return file;
}

void Disk::Write(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const auto written = ::write(file, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) Fail("writing");
        if (written > 0) bytes.remove_prefix(static_cast<std::size_t>(written));
    }
}

void Disk::Flush(int file) {
    if (::fsync(file) != 0) Fail("flushing");
}

void Disk::Close(int file) {
    if (::close(file) != 0) Fail("closing");
}

void Disk::Rename(const std::filesystem::path& from, const std::filesystem::path& to) {
    if (::rename(from.c_str(), to.c_str()) != 0) Fail("renaming");
    const auto folder = to.has_parent_path() ? to.parent_path() : std::filesystem::path(".");
    if (const int descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC); descriptor >= 0) {
        ::fsync(descriptor);  // best effort: not every file system supports this
        ::close(descriptor);
    }
}

void Disk::Remove(const std::filesystem::path& path) {
    if (::unlink(path.c_str()) != 0 && errno != ENOENT) Fail("removing");
}

}  // namespace Engine
