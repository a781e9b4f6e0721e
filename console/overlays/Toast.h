#pragma once

#include "console/overlays/Alert.h"
#include "console/overlays/Dialog.h"

namespace Orvex::PipkinConsole {

/// A short notice that doesn't block anything around it.
class Toast : public Dialog {
public:
    Toast();

    /// Closes the toast after it has been shown for this many seconds. Without a timeout it stays until it is closed.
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
