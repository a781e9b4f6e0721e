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
    int orders = 0;
    bool isDue = false;   // false: has failed, and waits to be tried again
    bool isTold = false;  // whether the failure has been logged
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
        const auto blank = packed.find(' ');
        const auto line = packed.find('\n');
        const auto size = ParseNumber<std::size_t>(packed.substr(0, blank));
        if (!size || line == packed.npos || blank > line || *size > packed.size() - line - 1) {
            throw std::runtime_error("The journal of the last save can't be read");
        }
        // Take the file name only: a path could lead out of the folder.
        const auto name = Path(packed.substr(blank + 1, line - blank - 1)).filename().string();
        files[name] = packed.substr(line + 1, *size);
        packed.remove_prefix(line + 1 + *size);
    }
    return files;
}

/// Keeps the journal from bringing a file back. The others stay in it: some may not have been written yet.
void TakeOutOfJournal(const Path& path) {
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
            ++file.orders;
            TryAllAgain();
            if (!thread.joinable()) thread = std::thread([this] { Run(); });
        }
        changed.notify_all();
    }

    void Hold(int change) {
        {
            const std::lock_guard lock(mutex);
            holds += change;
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

    void Forget(const Path& path) {
        std::unique_lock lock(mutex);
        changed.wait(lock, [this] { return !isWriting; });
        files.erase(path);
        if (journals.contains(path.parent_path())) TakeOutOfJournal(path);
    }

    void Finish() { TryAllNow(); }
    bool Finish(const Path& path) {
        const auto lock = TryAllNow();
        return !files.contains(path);
    }
    void End() {
        const auto lock = TryAllNow();
        files.clear();
    }

private:
    /// Waits until each file has been written or has failed once more. Returns with the mutex locked.
    std::unique_lock<std::mutex> TryAllNow() {
        std::unique_lock lock(mutex);
        TryAllAgain();
        changed.notify_all();
        changed.wait(lock, [this] { return !HasDue() && !isWriting; });
        return lock;
    }
    bool HasDue() const {
        return std::ranges::any_of(files, [](const auto& entry) { return entry.second.isDue; });
    }
    void TryAllAgain() {
        for (auto& [path, file] : files) file.isDue = true;
    }

    void Run() {
        constexpr std::chrono::seconds Patience(10);
        std::unique_lock lock(mutex);
        const auto isCalled = [this] { return isEnding || (holds == 0 && HasDue()); };
        while (true) {
            if (files.empty()) {
                changed.wait(lock, isCalled);
            } else if (!changed.wait_for(lock, Patience, isCalled)) {
                TryAllAgain();
            }
            if (HasDue() && (holds == 0 || isEnding)) {
                WriteNextFolder(lock);
            } else if (isEnding) {
                return;
            }
        }
    }

    /// Writes all pending files of one folder as a group.
    void WriteNextFolder(std::unique_lock<std::mutex>& lock) {
        const auto due = std::ranges::find_if(files, [](const auto& entry) { return entry.second.isDue; });
        const auto folder = due->first.parent_path();
        Files unit;
        for (const auto& [path, file] : files) {
            if (path.parent_path() == folder) unit.emplace(path, file);
        }
        const bool hadJournal = journals.contains(folder);
        isWriting = true;
        lock.unlock();
        const auto [left, hasJournal] = WriteUnit(folder, unit, hadJournal);
        lock.lock();
        isWriting = false;
        for (const auto& [path, written] : unit) {
            const auto file = files.find(path);
            const bool isNewest = file->second.orders == written.orders;
            if (left.contains(path)) {
                file->second.isTold = true;
                if (isNewest) file->second.isDue = false;
            } else if (isNewest) {
                files.erase(file);
            }
        }
        hasJournal ? void(journals.insert(folder)) : void(journals.erase(folder));
        changed.notify_all();
    }

    struct Outcome {
        std::set<Path> left;
        bool hasJournal;
    };
    /// If there already is a journal, a new one must replace it before any file is written: after a power cut, the old
    /// one would bring old content back.
    static Outcome WriteUnit(const Path& folder, const Files& unit, bool hasJournal) {
        Outcome outcome{.left = {}, .hasJournal = hasJournal};
        const auto guard = [&](bool isTold, auto step) {
            try {
                step();
                return true;
            } catch (const std::exception& failure) {
                if (!isTold) Log::Exception(failure);
                return false;
            }
        };
        auto& disk = *unit.begin()->second.disk;
        const bool isTold = std::ranges::any_of(unit, [](const auto& entry) { return entry.second.isTold; });
        if (hasJournal || unit.size() > 1) {
            const auto journal = JournalOf(folder);
            if (!guard(isTold, [&] { WriteWholeFile(journal, Pack(unit), disk); })) {
                for (const auto& [path, file] : unit) outcome.left.insert(path);
                return outcome;
            }
            outcome.hasJournal = true;
        }
        for (const auto& [path, file] : unit) {
            const bool isWritten = guard(file.isTold, [&] { WriteWholeFile(path, file.bytes, *file.disk); });
            if (!isWritten) outcome.left.insert(path);
        }
        if (outcome.hasJournal && outcome.left.empty()) {
            outcome.hasJournal = !guard(false, [&] { disk.Remove(JournalOf(folder)); });
        }
        return outcome;
    }

    std::mutex mutex;
    std::condition_variable changed;
    Files files;              // not on the disk yet
    std::set<Path> journals;  // the folders that contain a journal
    int holds = 0;
    bool isWriting = false;
    bool isEnding = false;
    std::thread thread;
} writer;

}  // namespace

void Write(Path path, std::string bytes, Disk& disk) { writer.Add(std::move(path), std::move(bytes), disk); }

WriteTransaction::WriteTransaction() { writer.Hold(1); }
WriteTransaction::~WriteTransaction() { writer.Hold(-1); }

void Resume(const Path& folder, Disk& disk) {
    const auto journal = JournalOf(folder);
    try {
        const auto packed = ReadWholeFile(journal);
        if (!packed) return;
        const auto files = Unpack(*packed);
        const WriteTransaction unit;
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
void Forget(const Path& path) { writer.Forget(path); }
void Finish() { writer.Finish(); }
bool Finish(const Path& path) { return writer.Finish(path); }
void End() { writer.End(); }

}  // namespace Engine::FileWriter
