/*
 * Declares an analytics service that is started once, asked for its state and given events with
 * optional text parameters.
 */
#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/ReplaceableInstance.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include <boost/describe/enum.hpp>

namespace Sdk {

enum class StelarState { Uninitialized = 0, Initializing = 1, Initialized = 2 };
// Repeats the enumerators for reflection, so a new one must be added here as well.
BOOST_DESCRIBE_ENUM(StelarState, Uninitialized, Initializing, Initialized)

class Stelar : public ReplaceableInstance<Stelar> {
public:
    struct CustomEvent {
        std::string name;
        // A vector keeps the order of the calls to Add and doesn't merge repeated keys. An empty
        // optional means a parameter without a value.
        std::vector<std::pair<std::string, std::optional<std::string>>> parameters;

        void Add(std::string key, std::optional<std::string> value) {
            parameters.emplace_back(std::move(key), std::move(value));
        }
    };

    virtual ~Stelar() = default;
    virtual Engine::Task<> InitializeAsync() = 0;
    virtual StelarState State() const = 0;
    virtual void SetExternalUserId(const std::string& id) = 0;
    /// May throw.
    virtual void StartDataCollection() = 0;
    virtual void RecordEvent(const CustomEvent& event) = 0;

    static std::unique_ptr<Stelar> MakeLocal();
};

}  // namespace Sdk
