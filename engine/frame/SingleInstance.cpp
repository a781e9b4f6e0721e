#include "engine/frame/SingleInstance.h"

#include "engine/files/WholeFile.h"

#include <cerrno>
#include <csignal>
#include <system_error>

#include <fcntl.h>
#include <unistd.h>

namespace Engine {
namespace {

volatile std::sig_atomic_t activationRequested = 0;

/// Removes files that a crash or a loss of power has left half-written.
void RemoveUnfinished(const std::filesystem::path& folder) {
    std::error_code ignored;
    for (std::filesystem::recursive_directory_iterator entry(folder, ignored), end; entry != end;
         entry.increment(ignored)) {
        if (entry->path().extension() == TemporaryExtension) std::filesystem::remove(entry->path(), ignored);
    }
}

}  // namespace

SingleInstance::SingleInstance(const std::filesystem::path& folder) {
    std::signal(SIGUSR1, [](int) { activationRequested = 1; });  // before locking: unhandled, it would end this copy
    std::error_code unwritable;                                  // ignored: nothing can be overwritten there either
    std::filesystem::create_directories(folder, unwritable);
    lockFile = ::open((folder / "running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (lockFile < 0) return;
    struct flock lock{};
    lock.l_type = F_WRLCK;
    lock.l_whence = SEEK_SET;
    isFirst = ::fcntl(lockFile, F_SETLK, &lock) == 0 || (errno != EACCES && errno != EAGAIN);  // some disks can't lock
    if (isFirst) RemoveUnfinished(folder);
    if (!isFirst && ::fcntl(lockFile, F_GETLK, &lock) == 0 && lock.l_type != F_UNLCK && lock.l_pid > 0) {
        ::kill(lock.l_pid, SIGUSR1);
    }
}

SingleInstance::~SingleInstance() {
    if (lockFile >= 0) ::close(lockFile);
}

bool SingleInstance::TakeActivationRequest() {
    const bool wasRequested = activationRequested;
    activationRequested = 0;
    return wasRequested;
}

void SingleInstance::RequestActivation() { activationRequested = 1; }

}  // namespace Engine
