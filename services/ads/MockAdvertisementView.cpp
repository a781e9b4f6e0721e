#include "services/ads/MockAdvertisementView.h"

#include "engine/assets/Assets.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/words/Links.h"
#include "framework/audio/Melodane.h"

#include <variant>

namespace Orvex::Advertisement::MockPlatform {
namespace {

constexpr const char* InstallLink = "https://example.org/";
constexpr const char* MasterVolume = "Master.Volume";

}  // namespace

Engine::Ref<MockAdvertisementView> MockAdvertisementView::Open() {
    const auto object = Engine::Assets::Load<Engine::Template>("Advertisement/MockAdvertisementView")->Instantiate();
    Engine::Scenes::KeepAfterUnload(object);
    const auto view = object->GetComponent<MockAdvertisementView>();
    view->Show();
    return view;
}

void MockAdvertisementView::OnCreated() {
    Engine::Input::AddLayer(Engine::Ref<IInputLayer>(this));
    installButton->Clicked().Subscribe(this, [this] {
        Engine::Links::Open(InstallLink);
        Close();
    });
    closeButton->Clicked().Subscribe(this, [this] {
        rewarded.CallAll();
        Close();
    });
}

void MockAdvertisementView::Show() {
    Engine::Tween::Kill(this);
    SetGameMuted(true);
    progressFill->SetFillAmount(0);
    progress->SetActive(true);
    installButton->GetGameObject().SetActive(true);
    closeButton->GetGameObject().SetActive(false);
    closeButton->SetInteractable(false);

    Engine::Sequence sequence(this);
    sequence.SetUnscaled();
    AddWord(sequence, "MOCK", titleLetter);
    AddWord(sequence, "ADVERTISEMENT", subTitleLetter);
    const auto fill = [](Engine::Image& image, float amount) { image.SetFillAmount(amount); };
    sequence.Insert(0.2f, Engine::Tweens::FromTo(progressFill, 0.0f, 1.0f, fill, 3).SetEase(Engine::Ease::Linear));
    sequence.Insert(3.3f, [this] { progress->SetActive(false); });

    sequence.Insert(1, [this] { closeButton->GetGameObject().SetActive(true); });
    float second = 1;
    for (const auto* label : {"3", "2", "1", "X"}) {
        sequence.Insert(second++, [this, label] { closeLabel->SetText(label); });
    }
    sequence.Append([this] { closeButton->SetInteractable(true); });
}

void MockAdvertisementView::AddWord(
    Engine::Sequence& sequence, const std::string& word, Engine::Ref<Engine::Text> letterTemplate) {
    const Engine::Ref parent = letterTemplate->GetGameObject().Parent();
    for (const auto& child : parent->Children()) {
        if (child->IsActive()) Engine::Destroy(Engine::Ref(child));
    }
    float begin = 0.1f;
    for (const char character : word) {
        sequence.Insert(begin, [letterTemplate, parent, character] {
            const auto copy = Engine::Copy(letterTemplate, parent);
            copy->SetText(std::string(1, character));
            copy->GetGameObject().SetActive(true);
        });
        begin += 1.0f / static_cast<float>(word.size());  // the whole word takes a second, whatever its length
    }
}

void MockAdvertisementView::Close() { Engine::Destroy(Engine::Ref(&GetGameObject())); }

bool MockAdvertisementView::HandleInput(const Engine::InputEvent& event) {
    const auto* pressed = std::get_if<Engine::KeyPressed>(&event);
    if (!pressed || pressed->key != Engine::KeyCode::Escape) return false;
    closeButton->Click();
    return true;
}

void MockAdvertisementView::SetGameMuted(bool isMuted) {
    using MelodaneSystem::Melodane;
    const auto mixer = Melodane::AudioMixer();
    if (!mixer) return;
    isMuted ? mixer->SetParameter(MasterVolume, MelodaneSystem::MelodaneParams::VolumeOff)
            : mixer->ClearParameter(MasterVolume);
}

void MockAdvertisementView::OnDisabled() {
    Engine::Tween::Kill(this);
    SetGameMuted(false);
}

}  // namespace Orvex::Advertisement::MockPlatform
