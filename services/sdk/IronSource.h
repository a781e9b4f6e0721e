#pragma once

#include "engine/objects/Signal.h"
#include "services/sdk/ReplaceableInstance.h"

#include <optional>
#include <string>
#include <vector>

namespace Sdk {

/// An advertising network for rewarded videos. Results arrive as signals, in a later frame.
class IronSource : public ReplaceableInstance<IronSource> {
public:
    static constexpr const char* RewardedVideo = "REWARDED_VIDEO";

    /// What an advertiser has paid for one view.
    struct ImpressionData {
        std::string adNetwork;
        std::string adUnit;
        std::string instanceName;
        std::optional<double> revenue;

        std::string ToString() const;
    };

    /// The events of videos. Their arguments describe the video, its placement or the error, for the log.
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
    /// Logs any mistakes in the network's integration.
    virtual void ValidateIntegration() = 0;
    virtual void SetAdaptersDebug(bool on) = 0;
    virtual void Init(const std::string& appKey, const std::vector<std::string>& adUnits) = 0;
    virtual void SetUserId(const std::string& id) = 0;
    virtual bool IsRewardedVideoAvailable() const = 0;
    virtual void ShowRewardedVideo() = 0;
    /// Call this when the game goes to the background or comes back.
    virtual void OnApplicationPause(bool isPaused) = 0;

    Engine::Signal<> initializationCompleted;
    VideoSignals video;
    /// The argument is null if the network has no data.
    Engine::Signal<const ImpressionData*> impressionDataReady;

    static std::unique_ptr<IronSource> MakeLocal();
};

}  // namespace Sdk
