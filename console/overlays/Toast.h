#pragma once

#include "console/overlays/Alert.h"
#include "console/overlays/Dialog.h"

namespace Orvex::PipkinConsole {

/// A short notice. All around it can be used on.
class Toast : public Dialog {
public:
    Toast();

    /// Seconds until it closes by itself, counted from its showing. Without any it stays until somebody closes it.
    void SetClosureTimeout(float seconds);
};

class AlertToast : public Alert<Toast> {
public:
    AlertToast() : Alert("alert-toast") {}
};

class ConfirmToast : public Confirm<AlertToast> {
public:
    ConfirmToast() : Confirm("confirm-toast") {}
};

}  // namespace Orvex::PipkinConsole
