#include "ui/kit/TweenHelpers.h"

#include "engine/motion/Sequence.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <cmath>

using Engine::Ref;
using Engine::Text;
using Engine::Tween;

namespace Orvex::Visuals::TweenHelpers {

Tween DOCharacterReveal(Ref<Text> label, int endValue, float duration) {
    const auto getCount = [](const Text& text) {
        return text.VisibleCharacters() < 0 ? text.CharacterCount() : text.VisibleCharacters();
    };
    return Engine::Tweens::To(
        label, getCount, [](Text& text, int count) { text.SetVisibleCharacters(count); }, endValue, duration);
}

Tween DOIntText(Ref<Text> label, int endValue, float duration) {
    const auto getValue = [](const Text& text) { return Engine::ParseNumber<int>(text.GetText()).value_or(0); };
    return Engine::Tweens::To(
        label, getValue, [](Text& text, int value) { text.SetText(std::to_string(value)); }, endValue, duration);
}

Tween DOIntText(Ref<Text> label, int startValue, int endValue, float duration, std::string format) {
    const auto setValue = [format = std::move(format)](Text& text, int value) {
        text.SetText(Engine::FormatArgument(value).ToText(format));
    };
    return Engine::Tweens::FromTo(label, startValue, endValue, setValue, duration);
}

Tween DOFillAmount(Ref<Engine::Image> image, float endValue, float duration) {
    return Engine::Tweens::To(
        image, [](const Engine::Image& filled) { return filled.FillAmount(); },
        [](Engine::Image& filled, float amount) { filled.SetFillAmount(amount); }, endValue, duration);
}

void FillGlowing(const GlowingBar& bar, float endValue, Engine::TweenKey key) {
    constexpr float Speed = 0.3f, MinDuration = 0.5f;
    constexpr auto Ease = Engine::Ease::InOutSine;
    const auto& [fill, glow, sparks, length] = bar;
    const float startValue = fill->FillAmount();
    const float duration = std::max(std::abs(endValue - startValue) / Speed, MinDuration);
    glow->SetFillAmount(startValue);
    sparks->GetRect().SetAnchoredPosition(length * startValue);
    Tween::Kill(key);
    Engine::Sequence filling(key);
    filling.Append([sparks] { sparks->Play(); });
    filling.Append(DOFillAmount(fill, endValue, duration).SetEase(Ease));
    filling.Join(DOFillAmount(glow, endValue, duration).SetEase(Ease));
    filling.Join(Engine::Tweens::AnchoredPosition(sparks, length * endValue, duration).SetEase(Ease));
    filling.Join(Engine::Tweens::Alpha(glow, 1, 0.25f));
    filling.Append([sparks] { sparks->Stop(); });
    filling.AppendInterval(0.25f);
    filling.Append(Engine::Tweens::Alpha(glow, 0, 0.25f));
}

}  // namespace Orvex::Visuals::TweenHelpers

namespace GameTweenHelpers {

Tween Breathe(Engine::Tweens::TransformTarget target, float large, float small, Engine::TweenKey key) {
    constexpr float Step = 0.75f;
    Engine::Sequence breathing(key);
    for (const float scale : {large, small, large, small, large, small}) {
        breathing.Append(Engine::Tweens::Scale(target, scale, Step).SetEase(Engine::Ease::InOutSine));
    }
    breathing.Insert(2 * Step, Engine::Tweens::PunchRotation(target, {0, 0, 15}, Step));
    return breathing.SetEndless();
}

Tween DOAttrValueFormattedText(
    Ref<Text> label, float startValue, float endValue, float duration, Configs::Abilities::AttrShowMode mode) {
    const auto setValue = [mode](Text& text, float value) { text.SetText(GameUtils::FormatAttrValue(value, mode)); };
    return Engine::Tweens::FromTo(label, startValue, endValue, setValue, duration);
}

}  // namespace GameTweenHelpers
