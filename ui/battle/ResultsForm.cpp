#include "ui/battle/ResultsForm.h"

namespace UI {

void ResultsForm::OpenWithArgs(bool) { Open(); }

void ResultsForm::FormOpened() {
    disposables.Add(closeButton->Clicked().Subscribe(this, [this] { Close(); }));
}

void ResultsForm::FormClosing() { disposables.Dispose(); }

}  // namespace UI
