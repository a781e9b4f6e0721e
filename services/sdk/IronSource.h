#pragma once

#include "engine/objects/Signal.h"
#include "services/sdk/Outside.h"

#include <optional>
#include <string>
#include <vector>

namespace Outside {

/// A network of advertisers that pay for videos. What comes of a call arrives by a signal, in a later frame.
class IronSource : public Held<IronSource> {
public:
    static constexpr const char* RewardedVideo = "REWARDED_VIDEO";

    /// What an advertiser has paid for somebody's look.
    struct ImpressionData {
        std::string adNetwork;
        std::string adUnit;
        std::string instanceName;
        std::optional<double> revenue;

        std::string ToString() const;
    };

    /// What happens to videos. The texts describe the video, its place and what went wrong, for the log.
    struct VideoSignals {
        Engine::Signal<const std::string&> adAvailable;
        Engine::Signal<const std::string&, const std::string&> adClicked;
        Engine::Signal<const std::string&> adClosed;
        Engine::Signal<const std::string&> adLoadFailed;
        Engine::Signal<const std::string&> adOpened;
        Engine::Signal<const std::string&> adReady;
        Engine::Signal<const std::string&, const std::string&> adRewarded;
        Engine::Signal<const std::string&, const std::string&> adShowFailed;
        Engine::Signal<> adUnavailable;
    };

    virtual ~IronSource() = default;
    /// Writes to the log what is wrong with the way in which the network was built in.
    virtual void ValidateIntegration() = 0;
    virtual void SetAdaptersDebug(bool on) = 0;
    virtual void Init(const std::string& appKey, const std::vector<std::string>& adUnits) = 0;
    virtual void SetUserId(const std::string& id) = 0;
    virtual bool IsRewardedVideoAvailable() const = 0;
    virtual void ShowRewardedVideo() = 0;
    /// The game has gone to the background, or has come back.
    virtual void OnApplicationPause(bool isPaused) = 0;

    Engine::Signal<> initializationCompleted;
    VideoSignals video;
    /// Null when the network tells nothing about it.
    Engine::Signal<const ImpressionData*> impressionDataReady;

    static std::unique_ptr<IronSource> MakeLocal();
};

}  // namespace Outside
