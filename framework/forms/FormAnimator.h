#pragma once

#include "framework/forms/FormAnimation.h"

#include <optional>
#include <vector>

namespace Orvex::FormManagement {

/// Plays all animations of a form together. Each play cancels the one before it.
class FormAnimator final : public Engine::Component {
public:
    /// In order of registration.
    const std::vector<Engine::Ref<FormAnimation>>& Animations() const { return animations; }
    bool IsInitialized() const { return isInitialized; }
    bool IsPlaying() const { return isPlaying; }

    // Called by this folder's classes only.
    void InitializeInternal();
    Engine::Task<> PlayOpenAnimationsInternalAsync();
    Engine::Task<> PlayCloseAnimationsInternalAsync();
    bool AddAnimationInternal(FormAnimation& animation);
    bool RemoveAnimationInternal(FormAnimation& animation);
    bool ContainsAnimationInternal(const FormAnimation& animation) const;

protected:
    void OnCreated() override { InitializeInternal(); }
    void OnDestroyed() override { UninitializeInternal(); }

private:
    using PlayMethod = Engine::Task<> (FormAnimation::*)(Engine::CancellationToken);

    void UninitializeInternal();
    Engine::CancellationToken BeginPlay();
    Engine::Task<> PlayAnimationsAsync(PlayMethod method, Engine::CancellationToken cancellationToken);

    std::optional<Engine::CancellationSource> playCancellation;
    std::vector<Engine::Ref<FormAnimation>> animations;
    bool isInitialized = false;
    bool isPlaying = false;

    BOOST_DESCRIBE_CLASS(FormAnimator, (Engine::Component), (), (), ())
};

}  // namespace Orvex::FormManagement
