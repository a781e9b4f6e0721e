#pragma once

#include "engine/scene/Component.h"
#include "framework/core/CompositeDisposable.h"

#include <boost/describe/class.hpp>

namespace UI {

/// Makes the back key click the button on the same object while it is active. Forms use `ListeningForm::BindBackKey`.
class UIBackKey final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIBackKey, (Engine::Component), (), (), ())
};

}  // namespace UI
