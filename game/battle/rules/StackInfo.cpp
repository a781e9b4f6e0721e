/*
 * Converts stacks between layers, single chips and text, and hashes them for unordered containers.
 * Layers run from the top down, while `Unroll` lists chips from the bottom up, so its result is
 * not valid input for `FromChips` without reversing it.
 */
#include "game/battle/rules/StackInfo.h"

#include "engine/values/Format.h"

#include <algorithm>

namespace Contexts::Game::Controllers {

std::string LayerInfo::ToString() const { return Engine::Format("{0}x{1}", ChipsCount, Id); }

StackInfo StackInfo::FromChips(std::span<const std::string> ids) {
    StackInfo stack;
    for (const auto& id : ids) {
        // A new layer starts at 0 because the next line counts its first chip too. The ids A, A,
        // B, A become 2xA, 1xB, 1xA: equal chips that are apart stay in separate layers.
        if (stack.Layers.empty() || stack.Layers.back().Id != id) stack.Layers.push_back({id, 0});
        ++stack.Layers.back().ChipsCount;
    }
    return stack;
}

bool StackInfo::IsValid() const {
    const auto holdsChips = [](const LayerInfo& layer) { return !layer.Id.empty() && layer.ChipsCount > 0; };
    // `all_of` holds for an empty list, so a stack without layers has to be ruled out separately.
    return !Layers.empty() && std::ranges::all_of(Layers, holdsChips);
}

std::vector<std::string> StackInfo::Unroll() const {
    std::vector<std::string> ids;
    for (auto layer = Layers.rbegin(); layer != Layers.rend(); ++layer) {
        // A negative count would turn into a huge size in the cast, so it is raised to 0 first.
        ids.insert(ids.end(), static_cast<std::size_t>(std::max(layer->ChipsCount, 0)), layer->Id);
    }
    return ids;
}

std::string StackInfo::ToString() const {
    std::string text;
    for (const auto& layer : Layers) {
        if (!text.empty()) text += ", ";
        text += layer.ToString();
    }
    return text;
}

}  // namespace Contexts::Game::Controllers

using Contexts::Game::Controllers::LayerInfo;
using Contexts::Game::Controllers::StackInfo;

// Both fields that `operator==` compares go into the hash, so equal layers have equal hashes.
std::size_t std::hash<LayerInfo>::operator()(const LayerInfo& layer) const noexcept {
    return std::hash<std::string>()(layer.Id) * 31 + static_cast<std::size_t>(layer.ChipsCount);
}

std::size_t std::hash<StackInfo>::operator()(const StackInfo& stack) const noexcept {
    std::size_t combined = 0;
    for (const auto& layer : stack.Layers) combined ^= std::hash<LayerInfo>()(layer);
    return combined;
}
