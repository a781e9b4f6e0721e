#include "tutorials/screen/Talker.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "game/shared/Localization.h"

#include <algorithm>

namespace Tutorials {

namespace Tweens = Engine::Tweens;

void Talker::Setup(const std::string& speech, Portrait portrait, bool flipPortrait, bool showTapToContinue) {
    SetupPortrait(portrait, flipPortrait);
    ChangeSpeech(speech);
    tapToContinue->SetActive(showTapToContinue);
}

void Talker::SetupPortrait(Portrait p, bool flipPortrait) {
    triangle->SetEnabled(false);
    for (const auto& entry : portraits) {
        if (entry.portraitGo) entry.portraitGo->SetActive(false);
    }
    const auto entry = std::ranges::find(portraits, p, &PortraitData::id);
    if (entry == portraits.end()) return;
    background->SetSprite(entry->bg);
    if (entry->portraitGo) {
        triangle->SetEnabled(true);
        entry->portraitGo->SetActive(true);
        auto& transform = entry->portraitGo->GetTransform();
        const auto scale = transform.LocalScale();
        transform.SetLocalScale({flipPortrait ? -1 : 1, scale.y, scale.z});
    }
    nameLabel->SetEnabled(!entry->name.IsEmpty());
    if (!entry->name.IsEmpty()) nameLabel->SetText(GameUtils::SafeGetLocalizedString(entry->name));
}

void Talker::ChangeSpeech(const std::string& text) {
    if (!text.empty()) speech->SetText(text);
    barkBubble->GetGameObject().SetActive(!text.empty());
}

void Talker::Show(float appearDelay, float appearDuration) {
    GetGameObject().SetActive(true);
    seq.Kill();
    const bool isAnimated = appearDelay > 0 || appearDuration > 0;
    barkBubble->SetLocalScale(isAnimated ? 0 : 1);
    portrait->SetAlpha(isAnimated ? 0 : 1);
    if (!isAnimated) return;
    Engine::Sequence showing(this);
    showing.Append(Tweens::Alpha(portrait, 1, appearDuration));
    showing.Join(Tweens::Scale(barkBubble, 1, appearDuration));
    seq = showing.SetDelay(appearDelay).SetUnscaled();
}

void Talker::Hide(float dissapearDuration) {
    seq.Kill();
    if (dissapearDuration <= 0) return GetGameObject().SetActive(false);
    Engine::Sequence hiding(this);
    hiding.Append(Tweens::Alpha(portrait, 0, dissapearDuration));
    hiding.Join(Tweens::Scale(barkBubble, 0, dissapearDuration));
    seq = hiding.SetUnscaled().OnComplete([this] { GetGameObject().SetActive(false); });
}

}  // namespace Tutorials
