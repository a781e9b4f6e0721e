#pragma once

#include "engine/objects/Signal.h"

#include <filesystem>
#include <functional>
#include <string_view>

namespace Engine {

/// What holds for the running program as a whole.
namespace Application {

std::string_view Version();
/// By which app stores know it.
std::string_view Identifier();

/// Where the player's files live: the platform's usual place, unless tests or simulations name another one.
std::filesystem::path DataFolder();
void SetDataFolder(std::filesystem::path folder);

Signal<bool>& FocusChanged();

/// Frames a second that the program aims at; 0 for as many as there can be.
int TargetFrameRate();
void SetTargetFrameRate(int rate);
bool HasVerticalSync();
void SetVerticalSync(bool on);

/// Ends the program after this frame.
void Quit();
/// True from the moment in which `Quitting` is announced.
bool IsQuitting();

// Quitting has one order: focus lost, `Quitting`, all scenes unloaded with their hooks, remaining tasks cancelled,
// `LastSave`, then resets (newest first), assets and devices.
Signal<>& Quitting();
Signal<>& LastSave();

/// What is process-wide undoes itself here, so that one process can start the program many times. For any
/// thread.
void AtEnd(std::function<void()> reset);

}  // namespace Application

}  // namespace Engine
