#pragma once

#include "ui/lobby/reminders/FeatureReminder.h"

namespace Configs {

/// Reminds the player when the defenders' chest is full.
class DefenderChestFullNotificationTrigger final : public FeatureReminder {
public:
    DefenderChestFullNotificationTrigger() : FeatureReminder(Features::FeatureId::DefenderChest) {}

private:
    void SubscribeToMoreEvents() override;
    std::vector<Engine::DateTime> FindFireDates() const override;

    BOOST_DESCRIBE_CLASS(DefenderChestFullNotificationTrigger, (FeatureReminder), (), (), ())
};

}  // namespace Configs
