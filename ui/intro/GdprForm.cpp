/*
 * Routes the play button and the links "Privacy" and "Terms" to their handlers, ignoring other
 * links.
 */
#include "ui/intro/GdprForm.h"

namespace UI::Forms {

void GdprForm::FormOpening() {
    ListeningForm::FormOpening();
    OnClick(playButton, [this] { PlayButtonClicked(); });
    disposables.Add(gdprClickHandler->LinkClicked.Subscribe(this, [this](const std::string& link) {
        if (link == "Privacy") PrivacyClicked();
        if (link == "Terms") TermsClicked();
    }));
}

}  // namespace UI::Forms
