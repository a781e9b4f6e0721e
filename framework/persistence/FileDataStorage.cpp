#include "framework/persistence/FileDataStorage.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/values/Format.h"

#include <exception>

namespace Orvex::PersistentData::Storage {
namespace {

using Path = std::filesystem::path;

Path PathOf(std::string_view fullSaveName) {
    return Engine::Application::DataFolder() / FileDataStorage::SavesFolder / fullSaveName;
}

Engine::Task<std::optional<std::string>> ReadAsync(Path path) {
    try {
        co_return co_await Engine::InBackground([path] { return Engine::ReadWholeFile(path); });
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
    }
    co_return std::nullopt;
}

Engine::Task<> WriteAsync(Path path, std::string bytes, std::reference_wrapper<Engine::Disk> disk) {
    try {
        co_await Engine::InBackground(
            [path, bytes = std::move(bytes), disk] { Engine::WriteWholeFile(path, bytes, disk); });
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
    }
}

}  // namespace

std::optional<std::string> FileDataStorage::Load(std::string_view fullSaveName) {
    try {
        return Engine::ReadWholeFile(PathOf(fullSaveName));
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
        return {};
    }
}

Engine::Task<std::optional<std::string>> FileDataStorage::LoadAsync(std::string fullSaveName) {
    return ReadAsync(PathOf(fullSaveName));
}

void FileDataStorage::Save(std::string_view fullSaveName, std::string_view bytes) {
    try {
        Engine::WriteWholeFile(PathOf(fullSaveName), bytes, disk);
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
    }
}

Engine::Task<> FileDataStorage::SaveAsync(std::string fullSaveName, std::string bytes) {
    return WriteAsync(PathOf(fullSaveName), std::move(bytes), disk);
}

bool FileDataStorage::IsExists(std::string_view fullSaveName) {
    std::error_code unreachable;
    return std::filesystem::exists(PathOf(fullSaveName), unreachable);
}

void FileDataStorage::Delete(std::string_view fullSaveName) { std::filesystem::remove(PathOf(fullSaveName)); }

bool FileDataStorage::SetAside(std::string_view fullSaveName) {
    const auto path = PathOf(fullSaveName);
    auto aside = path;
    aside += ".damaged";
    try {
        std::filesystem::rename(path, aside);
        Engine::Log::Warning(
            Engine::Format("The saved \"{0}\" can't be read. It is kept as \"{1}\".", fullSaveName, aside.string()));
        return true;
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
        return false;
    }
}

}  // namespace Orvex::PersistentData::Storage
