#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/FeatureId.h"

#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Features {

/// A rule that unlocks one feature of the game, as long as that feature is pending.
class FeatureActivationTrigger : public Engine::Asset, public Orvex::IDisposable {
public:
    FeatureId Id() const { return featureId; }
    virtual bool IsTriggerEnabled() const { return isTriggerEnabled; }

    /// Called once per launch. Starts to watch the condition, and unlocks the feature at once if it already holds.
    virtual void Setup() = 0;
    void Dispose() override { disposables.Dispose(); }

protected:
    /// Unlocks the feature if it is still pending.
    void Activate() const;

    Orvex::Core::CompositeDisposable disposables;

private:
    FeatureId featureId = {};
    bool isTriggerEnabled = true;

    BOOST_DESCRIBE_CLASS(FeatureActivationTrigger, (Engine::Asset), (), (), (featureId, isTriggerEnabled))
};

/// Unlocks a feature when a tutorial has been completed.
class FeatureActivationByTutorTrigger final : public FeatureActivationTrigger {
public:
    void Setup() override;

private:
    void Check();

    std::string tutorialId;

    BOOST_DESCRIBE_CLASS(FeatureActivationByTutorTrigger, (FeatureActivationTrigger), (), (), (tutorialId))
};

/// Unlocks a feature when the player's might is high enough.
class FeatureActivationyByMightTrigger final : public FeatureActivationTrigger {
public:
    void Setup() override;

private:
    void Check();

    int requiredMight = 0;  // whole percent

    BOOST_DESCRIBE_CLASS(FeatureActivationyByMightTrigger, (FeatureActivationTrigger), (), (), (requiredMight))
};

/// Unlocks a feature when the player has progressed far enough. Conditions that aren't set are ignored.
class FeatureActivationByProgressTrigger : public FeatureActivationTrigger {
public:
    void Setup() override;

private:
    void Check() const;

    std::optional<int> arenaIndex;
    std::optional<int> arenaCups;
    std::optional<int> heroLevel;  // the first level is 1

    BOOST_DESCRIBE_CLASS(
        FeatureActivationByProgressTrigger, (FeatureActivationTrigger), (), (), (arenaIndex, arenaCups, heroLevel))
};

/// Nothing derives from it yet.
class BaseFeatureActivationCondition : public Engine::Asset {};

class FeaturesLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<FeatureActivationTrigger>>& Features() const { return features; }

private:
    std::vector<Engine::Ref<FeatureActivationTrigger>> features;

    BOOST_DESCRIBE_CLASS(FeaturesLibrary, (Engine::Asset), (), (), (features))
};

}  // namespace Configs::Features
