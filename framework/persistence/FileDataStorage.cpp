#include "framework/persistence/FileDataStorage.h"

#include "engine/files/FileWriter.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/values/Format.h"

#include <exception>
#include <filesystem>

namespace Orvex::PersistentData::Storage {
namespace {

using Path = std::filesystem::path;

Path Folder() { return Engine::Application::DataFolder() / FileDataStorage::SavesFolder; }
Path PathOf(std::string_view fullSaveName) { return Folder() / fullSaveName; }

bool IsOnDisk(const Path& path) {
    std::error_code error;  // on an error, assume that the file exists
    return std::filesystem::status(path, error).type() != std::filesystem::file_type::not_found;
}

std::optional<std::string> Read(const Path& path) {
    try {
        return Engine::FileWriter::Read(path);
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
        return {};
    }
}

}  // namespace

FileDataStorage::~FileDataStorage() { Engine::FileWriter::FlushOrDiscard(); }

void FileDataStorage::ResumeLastSave() {
    Engine::Log::Guard([] { Engine::FileWriter::Recover(Folder()); });
}

std::optional<std::string> FileDataStorage::Load(std::string_view fullSaveName) { return Read(PathOf(fullSaveName)); }

Engine::Task<std::optional<std::string>> FileDataStorage::LoadAsync(std::string fullSaveName) {
    return Engine::InBackground([path = PathOf(fullSaveName)] { return Read(path); });
}

void FileDataStorage::Save(std::string_view fullSaveName, std::string_view bytes) {
    Engine::FileWriter::Write(PathOf(fullSaveName), std::string(bytes), disk);
}

Engine::Task<> FileDataStorage::SaveAsync(std::string fullSaveName, std::string bytes) {
    Save(fullSaveName, bytes);
    return Engine::InBackground([] { Engine::FileWriter::Flush(); });
}

Engine::Task<bool> FileDataStorage::WaitUntilSavedAsync(std::string fullSaveName) {
    return Engine::InBackground([path = PathOf(fullSaveName)] { return Engine::FileWriter::Flush(path); });
}

bool FileDataStorage::IsExists(std::string_view fullSaveName) {
    const auto path = PathOf(fullSaveName);
    return Engine::FileWriter::IsPending(path) || IsOnDisk(path);
}

void FileDataStorage::Delete(std::string_view fullSaveName) {
    const auto path = PathOf(fullSaveName);
    Engine::FileWriter::CancelWrite(path);
    std::filesystem::remove(path);
}

bool FileDataStorage::BackUpDamaged(std::string_view fullSaveName) {
    const auto path = PathOf(fullSaveName);
    if (!IsOnDisk(path)) return true;
    try {
        const auto backup = Engine::QuarantineFile(path);
        Engine::Log::Warning(
            Engine::Format("The saved \"{0}\" can't be read. It is kept as \"{1}\".", fullSaveName, backup.string()));
        return true;
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
        return false;
    }
}

}  // namespace Orvex::PersistentData::Storage
