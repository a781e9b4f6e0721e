#pragma once

#include "game/app/installers/ConsentScreen.h"
#include "ui/intro/UIGdprClickHandler.h"
#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// The very first window: by starting to play, players accept the terms. It opens before any controller exists.
class GdprForm final : public ListeningForm, public Contexts::Kernel::Screens::IConsent {
protected:
    void FormOpening() override;

private:
    Engine::Ref<Engine::Button> playButton;
    Engine::Ref<UIGdprClickHandler> gdprClickHandler;

    BOOST_DESCRIBE_CLASS(GdprForm, (ListeningForm), (), (), (playButton, gdprClickHandler))
};

}  // namespace UI::Forms
