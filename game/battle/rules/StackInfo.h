#pragma once

#include <span>
#include <string>
#include <utility>
#include <vector>

namespace Contexts::Game::Controllers {

/// Equal chips on top of one another, in a stack or consumed from the board.
struct LayerInfo {
    std::string Id;
    int ChipsCount = 0;

    bool operator==(const LayerInfo&) const = default;

    /// "3xCHIP_RED"
    std::string ToString() const;
};

/// A stack of chips that isn't on the board yet: in the hand, announced, or being dropped.
struct StackInfo {
    std::vector<LayerInfo> Layers;  ///< the top layer first

    StackInfo() = default;
    explicit StackInfo(std::vector<LayerInfo> layers) : Layers(std::move(layers)) {}
    /// Builds a stack from single chips, the top one first. Adjacent equal chips become one layer.
    static StackInfo FromChips(std::span<const std::string> ids);

    bool IsValid() const;
    /// The ids of all chips from the bottom to the top, the order in which a cell takes them.
    std::vector<std::string> Unroll() const;

    bool operator==(const StackInfo&) const = default;

    /// "2xCHIP_RED, 1xCHIP_BLUE", the top layer first.
    std::string ToString() const;
};

}  // namespace Contexts::Game::Controllers

template <>
struct std::hash<Contexts::Game::Controllers::LayerInfo> {
    std::size_t operator()(const Contexts::Game::Controllers::LayerInfo& layer) const noexcept;
};

template <>
struct std::hash<Contexts::Game::Controllers::StackInfo> {
    std::size_t operator()(const Contexts::Game::Controllers::StackInfo& stack) const noexcept;
};
