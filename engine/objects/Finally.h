#pragma once

#include "engine/frame/Log.h"

#include <utility>

namespace Engine {

/// A scope guard: runs a clean-up function however the block is left. Exceptions from that function are logged.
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
