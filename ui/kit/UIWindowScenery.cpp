/*
 * Fills the strips beside the screen with copies of one picture. Each scenery event or screen
 * change picks the picture and its height, then lays out all pieces again. Pieces are added when
 * the window needs more and deactivated when it needs fewer, so the list never shrinks.
 */
#include "ui/kit/UIWindowScenery.h"

#include "engine/frame/Screen.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/scene/GameObject.h"
#include "framework/events/EventRouter.h"
#include "game/shared/CommonEvents.h"

#include <cmath>

namespace UI {

void UIWindowScenery::OnCreated() {
    pieces = {left, right};
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<CommonEvents::SceneryShownEvent>(
        this,
        [this](const CommonEvents::SceneryShownEvent& event) {
            scenery = event.Scenery;
            isWelcome = false;
            Show();
        },
        disposables);
    // Repeated a moment later, when the camera has followed the change.
    Engine::Screen::Changed().Subscribe(this, [this] {
        Show();
        // Drops a call that is still pending, so that a burst of changes leaves one.
        Engine::Tween::Kill(this);
        Engine::Tweens::Call(0, [this] { Show(); }).SetKey(this);
    });
    Show();
}

void UIWindowScenery::OnDestroyed() {
    Engine::Tween::Kill(this);
    disposables.Dispose();
}

void UIWindowScenery::Show() {
    const float canvasHeight = Engine::Screen::CanvasSize().y;
    // On a canvas 2000 high with `welcomeMiddle` at 700, the centre lies 1000 - 700 = 300 above
    // the screen's.
    if (isWelcome) return Show(welcome, canvasHeight / 2 - welcomeMiddle);
    if (!scenery || !scenery->GetSprite()) return;
    const auto* replacement = withoutSun.TryGet(scenery->GetSprite());
    const auto middle = Engine::Camera::Main()->WorldToViewportPoint(scenery->GetTransform().Position());
    // A viewport y of 0.5 is the middle, so 0.6 on a canvas 2000 high gives a height of 200.
    Show(replacement ? *replacement : scenery->GetSprite(), (middle.y - 0.5f) * canvasHeight);
}

void UIWindowScenery::Show(const Engine::Ref<Engine::Sprite>& picture, float height) {
    const auto size = picture->Size();
    // Width of one strip in canvas units. A strip of 700 and a picture 500 wide need ceil(1.4) = 2
    // pieces per side, so `count` is 4; with no strip it is 0 and every piece is hidden.
    const float sideWidth = (Engine::Screen::WindowSize().x - Engine::Screen::Size().x) / Engine::Screen::Scale() / 2;
    const auto count = 2 * static_cast<std::size_t>(std::ceil(sideWidth / size.x));
    while (pieces.size() < count) {
        // Two back is the outermost piece on the same side.
        const auto& inner = pieces[pieces.size() - 2];
        pieces.push_back(Engine::Copy(inner, inner->GetGameObject().Parent()));
    }
    const float overlap = 3 / Engine::Screen::Scale();  // three pixels: the pictures' edges are soft
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const auto& piece = pieces[i];
        piece->GetGameObject().SetActive(i < count);
        if (i >= count) continue;
        // Indexes 0 and 1 lie one picture from the centre and are mirrored; 2 and 3 lie two away
        // and aren't.
        const auto distance = static_cast<float>(i / 2 + 1);
        const bool isMirrored = i / 2 % 2 == 0;
        piece->SetSprite(picture);
        auto& rect = piece->GetRect();
        rect.SetSizeDelta(size);
        rect.SetAnchoredPosition({(i % 2 == 0 ? -distance : distance) * (size.x - overlap), height});
        rect.SetLocalScale({isMirrored ? -1 : 1, 1, 1});
    }
}

}  // namespace UI
