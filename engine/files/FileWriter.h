#pragma once

#include "engine/files/Disk.h"

#include <filesystem>
#include <optional>
#include <string>

namespace Engine {

/// Writes whole files on a background thread, so that no frame waits for the disk.
///
/// A write that fails is logged once and stays pending. It is tried again every few seconds, with the next `Write`, and
/// by `Flush` and `FlushOrDiscard`.
namespace FileWriter {

void Write(std::filesystem::path path, std::string bytes, Disk& disk = Disk::Real());

/// Groups the writes that are ordered during its lifetime: if the program is cut off, each folder has either all of
/// them or none at the next start. Don't call `Flush` or `FlushOrDiscard` meanwhile: they would wait forever.
class WriteTransaction {
public:
    WriteTransaction();
    ~WriteTransaction();
    WriteTransaction(const WriteTransaction&) = delete;
    WriteTransaction& operator=(const WriteTransaction&) = delete;
};

/// Completes a group of writes that was cut off in this folder. Call it before anything is read there.
void Recover(const std::filesystem::path& folder, Disk& disk = Disk::Real());

/// Returns the file's content, including a pending write; nullopt if there is no such file.
std::optional<std::string> Read(const std::filesystem::path& path);
/// Whether a write to this file is pending.
bool IsPending(const std::filesystem::path& path);
/// Cancels the pending write to a file.
void CancelWrite(const std::filesystem::path& path);

/// Waits until every pending write has been done or has failed once more.
void Flush();
/// The same. Returns whether this file has its latest content.
bool Flush(const std::filesystem::path& path);
/// The same, and then gives up the writes that have failed.
void FlushOrDiscard();

}  // namespace FileWriter

}  // namespace Engine
