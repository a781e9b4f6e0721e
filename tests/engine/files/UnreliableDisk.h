#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string_view>

namespace Engine {

/// A disk on which one step goes wrong: either only that step fails, or the power is lost there.
class UnreliableDisk : public Disk {
public:
    enum class Fault { Fails, LosesPower };

    /// Steps count from 0. Nothing goes wrong if `step` is beyond the last one.
    UnreliableDisk(int step, Fault fault) : faultyStep(step), fault(fault) {}

    bool WentWrong() const { return step > faultyStep; }

    int Open(const std::filesystem::path& path) override {
        Step();
        const int file = Disk::Open(path);
        unflushed[file] = path;
        return file;
    }
    void Write(int file, std::string_view bytes) override {
        const auto half = bytes.size() / 2;
        Disk::Write(file, bytes.substr(0, half));
        Step();
        Disk::Write(file, bytes.substr(half));
    }
    void Flush(int file) override {
        Step();
        Disk::Flush(file);
        unflushed.erase(file);
    }
    void Close(int file) override {
        Disk::Close(file);
        Step();
    }
    void Rename(const std::filesystem::path& from, const std::filesystem::path& to) override {
        Step();
        Disk::Rename(from, to);
        for (auto& [file, path] : unflushed) {
            if (path == from) path = to;
        }
        Step();
    }
    void Remove(const std::filesystem::path& path) override {
        Step();
        Disk::Remove(path);
        Step();
    }

private:
    void Step() {
        const int current = step++;
        if (current < faultyStep || (current > faultyStep && fault == Fault::Fails)) return;
        if (fault == Fault::LosesPower) {
            // Data that was never flushed was only in memory, and is lost.
            for (const auto& [file, path] : unflushed) std::filesystem::resize_file(path, 0);
        }
        throw std::runtime_error("the disk went wrong");
    }

    int step = 0;
    int faultyStep;
    Fault fault;
    std::map<int, std::filesystem::path> unflushed;
};

}  // namespace Engine
