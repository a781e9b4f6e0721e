#include "ui/battle/WinLoseForm.h"

namespace UI {

void WinLoseForm::OpenWithArgs(bool) { Open(); }

void WinLoseForm::FormOpened() {
    disposables.Add(closeButton->Clicked().Subscribe(this, [this] { Close(); }));
}

void WinLoseForm::FormClosing() { disposables.Dispose(); }

}  // namespace UI
