#pragma once

#include "engine/objects/Signal.h"

#include <filesystem>
#include <functional>
#include <string_view>

namespace Engine {

/// Settings and state of the running program as a whole.
namespace Application {

std::string_view Version();
/// The program's id in app stores.
std::string_view Identifier();

/// The folder of the player's files: the platform's usual one, unless tests or simulations set another.
std::filesystem::path DataFolder();
void SetDataFolder(std::filesystem::path folder);

Signal<bool>& FocusChanged();

/// Frames a second that the program aims at; 0 for no limit.
int TargetFrameRate();
void SetTargetFrameRate(int rate);
bool HasVerticalSync();
void SetVerticalSync(bool on);

/// Ends the program after this frame.
void Quit();
/// True from just before `Quitting` is signalled.
bool IsQuitting();

// The order of quitting: focus lost, `Quitting`, all scenes unloaded (their hooks run), remaining tasks cancelled,
// `LastSave`, background work finished, `AtExit` callbacks (newest first), window closed.
Signal<>& Quitting();
Signal<>& LastSave();

/// Registers a callback that resets process-wide state at the end of the run, so that one process can run the program
/// many times. Thread-safe.
void AtExit(std::function<void()> reset);

}  // namespace Application

}  // namespace Engine
