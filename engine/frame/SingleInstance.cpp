#include "engine/frame/SingleInstance.h"

#include "engine/files/WholeFile.h"

#include <cerrno>
#include <csignal>
#include <system_error>

#include <fcntl.h>
#include <unistd.h>

namespace Engine {
namespace {

volatile std::sig_atomic_t isCalled = 0;

/// Removes files that a crash or a loss of power has left half-written.
void RemoveUnfinished(const std::filesystem::path& folder) {
    std::error_code ignored;
    for (std::filesystem::recursive_directory_iterator entry(folder, ignored), end; entry != end;
         entry.increment(ignored)) {
        if (entry->path().extension() == UnfinishedEnding) std::filesystem::remove(entry->path(), ignored);
    }
}

}  // namespace

SingleInstance::SingleInstance(const std::filesystem::path& folder) {
    std::signal(SIGUSR1, [](int) { isCalled = 1; });  // before locking: an unhandled call would end this copy
    std::error_code unwritable;                       // ignored: nothing can be overwritten there either
    std::filesystem::create_directories(folder, unwritable);
    file = ::open((folder / "running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (file < 0) return;
    struct flock lock{};
    lock.l_type = F_WRLCK;
    lock.l_whence = SEEK_SET;
    isFirst = ::fcntl(file, F_SETLK, &lock) == 0 || (errno != EACCES && errno != EAGAIN);  // some disks can't lock
    if (isFirst) RemoveUnfinished(folder);
    if (!isFirst && ::fcntl(file, F_GETLK, &lock) == 0 && lock.l_type != F_UNLCK && lock.l_pid > 0) {
        ::kill(lock.l_pid, SIGUSR1);
    }
}

SingleInstance::~SingleInstance() {
    if (file >= 0) ::close(file);
}

bool SingleInstance::TakeActivationRequest() {
    const bool wasCalled = isCalled;
    isCalled = 0;
    return wasCalled;
}

void SingleInstance::RequestActivation() { isCalled = 1; }

}  // namespace Engine
