#pragma once

#include "console/overlays/Alert.h"
#include "console/overlays/Dialog.h"

namespace Orvex::PipkinConsole {

/// A modal dialog: everything below is blocked until it closes.
class Popup : public Dialog {
public:
    Popup();

    bool DisplayIcon() const { return icon->Display(); }
    void SetDisplayIcon(bool value) { icon->SetDisplay(value); }
};

class AlertPopup : public Alert<Popup> {
public:
    AlertPopup() : Alert("alert-popup") {}
};

class ConfirmPopup : public Confirm<AlertPopup> {
public:
    ConfirmPopup() : Confirm("confirm-popup") {}
};

}  // namespace Orvex::PipkinConsole
