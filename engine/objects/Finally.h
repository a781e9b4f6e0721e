#pragma once

#include "engine/frame/Log.h"

#include <exception>
#include <utility>

namespace Engine {

/// Runs a clean-up when the block is left, whichever way. What the clean-up throws is logged.
template <class Function>
class [[nodiscard]] Finally {
public:
    explicit Finally(Function function) : function(std::move(function)) {}
    Finally(const Finally&) = delete;
    Finally& operator=(const Finally&) = delete;
    ~Finally() {
        try {
            function();
        } catch (...) {
            Log::Exception(std::current_exception());
        }
    }

private:
    Function function;
};

}  // namespace Engine
