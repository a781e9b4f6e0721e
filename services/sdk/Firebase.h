/*
 * Declares the interfaces through which the game reports events and user data, and checks whether
 * the analytics service is available. `MakeLocal` creates the local implementation of each.
 */
#pragma once

#include "engine/tasks/Task.h"
#include "services/sdk/ReplaceableInstance.h"

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include <boost/describe/enum.hpp>

namespace Sdk {

enum class DependencyStatus {
    Available = 0,
    UnavailableDisabled = 1,
    UnavailableInvalid = 2,
    UnavilableMissing = 3,
    UnavailablePermission = 4,
    UnavailableUpdaterequired = 5,
    UnavailableUpdating = 6,
    UnavailableOther = 7,
};
// Repeats the names above, because Boost.Describe sees only what is listed here; a new status must
// be added in both places.
BOOST_DESCRIBE_ENUM(
    DependencyStatus, Available, UnavailableDisabled, UnavailableInvalid, UnavilableMissing, UnavailablePermission,
    UnavailableUpdaterequired, UnavailableUpdating, UnavailableOther)

class Firebase : public ReplaceableInstance<Firebase> {
public:
    struct Parameter {
        std::string name;
        // The type of the argument picks the alternative: 5 is held as an integer, 5.0 as a
        // double.
        std::variant<std::string, std::int64_t, double> value;

        // Compares the alternative as well as the value, so integer 1 and double 1.0 are
        // different.
        bool operator==(const Parameter&) const = default;
    };

    // Must be virtual, since `MakeLocal` returns a derived object that is deleted through this
    // base.
    virtual ~Firebase() = default;
    virtual Engine::Task<DependencyStatus> CheckAndFixDependenciesAsync() = 0;
    virtual void SetUserId(const std::string& id) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) = 0;

    static std::unique_ptr<Firebase> MakeLocal();
};

/// Crash reports, by the same provider.
class Crashlytics : public ReplaceableInstance<Crashlytics> {
public:
    virtual ~Crashlytics() = default;
    virtual void SetUserId(const std::string& id) = 0;

    static std::unique_ptr<Crashlytics> MakeLocal();
};

}  // namespace Sdk
