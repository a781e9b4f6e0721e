#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormAnimation.h"

#include <boost/describe/class.hpp>

namespace Contexts::Demo {

/// A window with a cross. Escape clicks the cross while the window is on top.
class DemoWindow : public Orvex::FormManagement::Form {
protected:
    void FormInitialized() override;
    void FormOpening() override;
    void FormClosing() override { whileOpen.Dispose(); }
    void OnDestroyed() override;

private:
    Engine::Ref<Engine::Button> close;
    Orvex::Core::CompositeDisposable whileOpen;

    BOOST_DESCRIBE_CLASS(DemoWindow, (Orvex::FormManagement::Form), (), (), (close))
};

/// A window arrives with a little overshoot and is gone sooner than it came.
class WindowPop final : public Orvex::FormManagement::FormAnimation {
protected:
    Engine::Task<> OpenAsync(Engine::CancellationToken cancellationToken) override;
    Engine::Task<> CloseAsync(Engine::CancellationToken cancellationToken) override;

private:
    Engine::Ref<Engine::CanvasGroup> group;

    BOOST_DESCRIBE_CLASS(WindowPop, (Orvex::FormManagement::FormAnimation), (), (), (group))
};

}  // namespace Contexts::Demo
