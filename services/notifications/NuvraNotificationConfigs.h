#pragma once

#include "engine/words/LocalizedString.h"
#include "services/notifications/NotificationsConfig.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Notifications::Nuvra {

/// A text, or the name of an image, for one placeholder in a phone's notification layout.
struct NuvraNotificationOverride {
    std::string key;
    std::string value;
};
BOOST_DESCRIBE_STRUCT(NuvraNotificationOverride, (), (key, value))

struct NuvraNotificationLocalizedOverride {
    std::string key;
    Engine::LocalizedString value;
};
BOOST_DESCRIBE_STRUCT(NuvraNotificationLocalizedOverride, (), (key, value))

/// How a notification or one of its variants looks on the publisher's platform. Layouts and icons are for phones only.
class INuvraNotificationConfig {
public:
    using Overrides = std::vector<NuvraNotificationOverride>;

    struct Appearance {
        std::string Title, Body;
        std::string Layout, Icon, LargeIcon;
        Overrides Texts, Images;
    };

    virtual ~INuvraNotificationConfig() = default;
    virtual Appearance GetAppearance() const = 0;
};

/// A custom layout, for a notification or a variant (`Config`).
template <class Config>
class NuvraPlain : public Config, public INuvraNotificationConfig {
public:
    Appearance GetAppearance() const override {
        Appearance appearance{this->Title(), this->Body(), layout, icon, largeIcon, {}, images};
        for (const auto& [key, value] : texts) appearance.Texts.push_back({key, value.GetText()});
        return appearance;
    }

private:
    std::string layout = "default";
    std::string icon;
    std::string largeIcon;
    std::vector<NuvraNotificationLocalizedOverride> texts;
    Overrides images;

    BOOST_DESCRIBE_CLASS(NuvraPlain, (Config), (), (), (layout, icon, largeIcon, texts, images))
};

/// The publisher's standard layout.
template <class Config>
class NuvraStandard : public Config, public INuvraNotificationConfig {
public:
    Appearance GetAppearance() const override {
        const auto title = this->Title(), body = this->Body();
        return {
            title,
            body,
            layout,
            icon,
            largeIcon,
            {{"content_title", title}, {"content_text", body}},
            {{"background", background},
             {"main_icon", mainIcon},
             {"item_icon", secondaryIcon},
             {"emoji_icon", emojiIcon}}};
    }

private:
    std::string layout = "standard";
    std::string icon = "icon";
    std::string largeIcon = "icon";
    std::string background = "background";
    std::string mainIcon = "avatar";
    std::string secondaryIcon = "item";
    std::string emojiIcon = "emoji";

    BOOST_DESCRIBE_CLASS(
        NuvraStandard, (Config), (), (), (layout, icon, largeIcon, background, mainIcon, secondaryIcon, emojiIcon))
};

class NuvraNotificationConfig final : public NuvraPlain<NotificationConfig> {
    BOOST_DESCRIBE_CLASS(NuvraNotificationConfig, (NuvraPlain<NotificationConfig>), (), (), ())
};
class NuvraNotificationVariantConfig final : public NuvraPlain<NotificationVariantConfig> {
    BOOST_DESCRIBE_CLASS(NuvraNotificationVariantConfig, (NuvraPlain<NotificationVariantConfig>), (), (), ())
};
class NuvraStandardNotificationConfig final : public NuvraStandard<NotificationConfig> {
    BOOST_DESCRIBE_CLASS(NuvraStandardNotificationConfig, (NuvraStandard<NotificationConfig>), (), (), ())
};
class NuvraStandardVariantNotificationConfig final : public NuvraStandard<NotificationVariantConfig> {
    BOOST_DESCRIBE_CLASS(NuvraStandardVariantNotificationConfig, (NuvraStandard<NotificationVariantConfig>), (), (), ())
};

}  // namespace Orvex::Notifications::Nuvra
