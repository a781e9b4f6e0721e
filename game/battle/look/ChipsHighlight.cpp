#include "game/battle/look/ChipsHighlight.h"

#include "engine/drawing/Camera.h"
#include "engine/scene/Transform.h"

void ChipsHighlight::SetActive(bool on) {
    // Reversed halfway, it takes as long to go back as it took to get there.
    const float seconds = fade.IsPlaying() ? fade.Elapsed() : totalFadeTime;
    fade.Kill();
    fade = Engine::Tweens::FromTo(
               this, pillar->Alpha(), on ? 1.0f : 0.0f, [](auto& highlight, float alpha) { highlight.SetAlpha(alpha); },
               seconds)
               .SetEase(Engine::Ease::Linear)
               .SetKey(this);
}

void ChipsHighlight::SetAlpha(float alpha) {
    pillar->SetAlpha(alpha);
    bottom->SetAlpha(alpha);
}

void ChipsHighlight::OnUpdate() {
    if (pillar->Alpha() > 0) pillar->GetTransform().SetRotation(Engine::Camera::Main()->GetTransform().Rotation());
}
