#include "engine/files/FileWriter.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Log.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <map>
#include <mutex>
#include <set>
#include <stdexcept>
#include <string_view>
#include <thread>
#include <utility>

namespace Engine::FileWriter {
namespace {

using Path = std::filesystem::path;

/// The journal of a group of files. It holds the content of all of them before the first is written, so that the group
/// can be completed after a power cut; it is removed when all are written.
Path JournalOf(const Path& folder) { return folder / "Unfinished.journal"; }

struct File {
    std::string bytes;
    Disk* disk = nullptr;
    int version = 0;
    bool isDue = false;     // false: has failed, and waits to be tried again
    bool isLogged = false;  // whether the failure has been logged
};
using Files = std::map<Path, File>;

/// Writes, for each file, a line with its size and name, and then its bytes.
std::string Pack(const Files& files) {
    std::string packed;
    for (const auto& [path, file] : files) {
        packed += std::to_string(file.bytes.size()) + " " + path.filename().string() + "\n" + file.bytes;
    }
    return packed;
}

std::map<std::string, std::string> Unpack(std::string_view packed) {
    std::map<std::string, std::string> files;
    while (!packed.empty()) {
        const auto space = packed.find(' ');
        const auto lineEnd = packed.find('\n');
        const auto size = ParseNumber<std::size_t>(packed.substr(0, space));
        if (!size || lineEnd == packed.npos || space > lineEnd || *size > packed.size() - lineEnd - 1) {
            throw std::runtime_error("The journal of the last save can't be read");
        }
        // Take the file name only: a path could lead out of the folder.
        const auto name = Path(packed.substr(space + 1, lineEnd - space - 1)).filename().string();
        files[name] = packed.substr(lineEnd + 1, *size);
        packed.remove_prefix(lineEnd + 1 + *size);
    }
    return files;
}

/// Keeps the journal from bringing a file back. The others stay in it: some may not have been written yet.
void RemoveFromJournal(const Path& path) {
    const auto folder = path.parent_path();
    Files others;
    for (auto& [name, bytes] : Unpack(ReadWholeFile(JournalOf(folder)).value_or(""))) {
        if (name != path.filename()) others[folder / name].bytes = std::move(bytes);
    }
    WriteWholeFile(JournalOf(folder), Pack(others));
}

/// The pending files and the thread that writes them. The thread starts with the first file and ends with the process.
class Writer {
public:
    ~Writer() {
        {
            const std::lock_guard lock(mutex);
            isEnding = true;
        }
        changed.notify_all();
        if (thread.joinable()) thread.join();
    }

    void Add(Path path, std::string bytes, Disk& disk) {
        {
            const std::lock_guard lock(mutex);
            auto& file = files[std::move(path)];
            file.bytes = std::move(bytes);
            file.disk = &disk;
            ++file.version;
            MarkAllDue();
            if (!thread.joinable()) thread = std::thread([this] { Run(); });
        }
        changed.notify_all();
    }

    void ChangeTransactions(int change) {
        {
            const std::lock_guard lock(mutex);
            openTransactions += change;
        }
        changed.notify_all();
    }

    void AddJournal(const Path& folder) {
        const std::lock_guard lock(mutex);
        journals.insert(folder);
    }

    std::optional<std::string> Find(const Path& path) {
        const std::lock_guard lock(mutex);
        const auto found = files.find(path);
        return found == files.end() ? std::nullopt : std::optional(found->second.bytes);
    }

    void CancelWrite(const Path& path) {
        std::unique_lock lock(mutex);
        changed.wait(lock, [this] { return !isWriting; });
        files.erase(path);
        if (journals.contains(path.parent_path())) RemoveFromJournal(path);
    }

    void Flush() { FlushAndLock(); }
    bool Flush(const Path& path) {
        const auto lock = FlushAndLock();
        return !files.contains(path);
    }
    void FlushOrDiscard() {
        const auto lock = FlushAndLock();
        files.clear();
    }

private:
    /// Waits until each file has been written or has failed once more. Returns with the mutex locked.
    std::unique_lock<std::mutex> FlushAndLock() {
        std::unique_lock lock(mutex);
        MarkAllDue();
        changed.notify_all();
        changed.wait(lock, [this] { return !HasDue() && !isWriting; });
        return lock;
    }
    bool HasDue() const {
        return std::ranges::any_of(files, [](const auto& entry) { return entry.second.isDue; });
    }
    void MarkAllDue() {
        for (auto& [path, file] : files) file.isDue = true;
    }

    void Run() {
        constexpr std::chrono::seconds RetryInterval(10);
        std::unique_lock lock(mutex);
        const auto shouldWake = [this] { return isEnding || (openTransactions == 0 && HasDue()); };
        while (true) {
            if (files.empty()) {
                changed.wait(lock, shouldWake);
            } else if (!changed.wait_for(lock, RetryInterval, shouldWake)) {
                MarkAllDue();
            }
            if (HasDue() && (openTransactions == 0 || isEnding)) {
                WriteNextFolder(lock);
            } else if (isEnding) {
                return;
            }
        }
    }

    /// Writes all pending files of one folder as a group.
    void WriteNextFolder(std::unique_lock<std::mutex>& lock) {
        const auto firstDue = std::ranges::find_if(files, [](const auto& entry) { return entry.second.isDue; });
        const auto folder = firstDue->first.parent_path();
        Files group;
        for (const auto& [path, file] : files) {
            if (path.parent_path() == folder) group.emplace(path, file);
        }
        const bool hadJournal = journals.contains(folder);
        isWriting = true;
        lock.unlock();
        const auto [failed, hasJournal] = WriteGroup(folder, group, hadJournal);
        lock.lock();
        isWriting = false;
        for (const auto& [path, written] : group) {
            const auto file = files.find(path);
            const bool isNewest = file->second.version == written.version;
            if (failed.contains(path)) {
                file->second.isLogged = true;
                if (isNewest) file->second.isDue = false;
            } else if (isNewest) {
                files.erase(file);
            }
        }
        hasJournal ? void(journals.insert(folder)) : void(journals.erase(folder));
        changed.notify_all();
    }

    struct Outcome {
        std::set<Path> failed;
        bool hasJournal;
    };
    /// If there already is a journal, a new one must replace it before any file is written: after a power cut, the old
    /// one would bring old content back.
    static Outcome WriteGroup(const Path& folder, const Files& group, bool hasJournal) {
        Outcome outcome{.failed = {}, .hasJournal = hasJournal};
        const auto tryStep = [&](bool isLogged, auto step) {
            try {
                step();
                return true;
            } catch (const std::exception& failure) {
                if (!isLogged) Log::Exception(failure);
                return false;
            }
        };
        auto& disk = *group.begin()->second.disk;
        const bool isLogged = std::ranges::any_of(group, [](const auto& entry) { return entry.second.isLogged; });
        if (hasJournal || group.size() > 1) {
            const auto journal = JournalOf(folder);
            if (!tryStep(isLogged, [&] { WriteWholeFile(journal, Pack(group), disk); })) {
                for (const auto& [path, file] : group) outcome.failed.insert(path);
                return outcome;
            }
            outcome.hasJournal = true;
        }
        for (const auto& [path, file] : group) {
            const bool isWritten = tryStep(file.isLogged, [&] { WriteWholeFile(path, file.bytes, *file.disk); });
            if (!isWritten) outcome.failed.insert(path);
        }
        if (outcome.hasJournal && outcome.failed.empty()) {
            outcome.hasJournal = !tryStep(false, [&] { disk.Remove(JournalOf(folder)); });
        }
        return outcome;
    }

    std::mutex mutex;
    std::condition_variable changed;
    Files files;              // not on the disk yet
    std::set<Path> journals;  // the folders that contain a journal
    int openTransactions = 0;
    bool isWriting = false;
    bool isEnding = false;
    std::thread thread;
} writer;

}  // namespace

void Write(Path path, std::string bytes, Disk& disk) { writer.Add(std::move(path), std::move(bytes), disk); }

WriteTransaction::WriteTransaction() { writer.ChangeTransactions(1); }
WriteTransaction::~WriteTransaction() { writer.ChangeTransactions(-1); }

void Recover(const Path& folder, Disk& disk) {
    const auto journal = JournalOf(folder);
    try {
        const auto packed = ReadWholeFile(journal);
        if (!packed) return;
        const auto files = Unpack(*packed);
        const WriteTransaction transaction;
        writer.AddJournal(folder);
        for (const auto& [name, bytes] : files) Write(folder / name, bytes, disk);
    } catch (const std::exception& failure) {
        Log::Exception(failure);
        QuarantineFile(journal);
    }
}

std::optional<std::string> Read(const Path& path) {
    auto pending = writer.Find(path);
    return pending ? std::move(pending) : ReadWholeFile(path);
}
bool IsPending(const Path& path) { return writer.Find(path).has_value(); }
void CancelWrite(const Path& path) { writer.CancelWrite(path); }
void Flush() { writer.Flush(); }
bool Flush(const Path& path) { return writer.Flush(path); }
void FlushOrDiscard() { writer.FlushOrDiscard(); }

}  // namespace Engine::FileWriter
