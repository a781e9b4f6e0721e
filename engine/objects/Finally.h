#pragma once

#include "engine/frame/Log.h"

#include <utility>

namespace Engine {

/// Runs a clean-up when the block is left, whichever way. What the clean-up throws is logged.
template <class Function>
class [[nodiscard]] Finally {
public:
    explicit Finally(Function function) : function(std::move(function)) {}
    Finally(const Finally&) = delete;
    Finally& operator=(const Finally&) = delete;
    ~Finally() { Log::Guard(function); }

private:
    Function function;
};

}  // namespace Engine
