/*
 * Shows toasts and popups in two separate layers and takes them down again. ShowOverlay picks the
 * layer, takes ownership and subscribes to the overlay's Closed event, which leads to Hide. Hide
 * plays the closing animation first and removes the overlay only when that ends, so until then the
 * getters still return it.
 */
#include "console/shell/OverlayRootContainer.h"

#include "console/shell/PipkinEvents.h"
#include "console/shell/SafeAreaElement.h"
#include "framework/events/EventRouter.h"

namespace Orvex::PipkinConsole {
namespace {

using namespace ControlTransitionUtility;
using EventRouting::EventRouter;

// Casts each child to T, so a container read this way must hold nothing but T.
template <class T>
std::vector<Engine::Ref<T>> ChildrenOf(const VisualControl& container) {
    std::vector<Engine::Ref<T>> found;
    for (const auto& child : container.Children()) found.push_back(child.As<T>());
    return found;
}

}  // namespace

OverlayRootContainer::OverlayRootContainer() {
    AddToClassList("overlay-root-container");
    toastContainer = &AddControl(New<VisualControl>().WithClassName("toast-container"));
    overlayContainer = &AddControl(New<VisualControl>().WithClassName("overlay-container"));
    RootVisualElement().SetTakesPointer(false);
    toastContainer->RootVisualElement().SetTakesPointer(false);
    overlayContainer->RootVisualElement().SetTakesPointer(false);
    SafeAreaElement::KeepInside(*toastContainer, *this);
}

void OverlayRootContainer::ShowOverlay(Engine::Own<Overlay> overlay) {
    // Tested before the move below, which leaves the pointer empty.
    const bool isToast = dynamic_cast<Toast*>(overlay.Get()) != nullptr;
    auto& opened = (isToast ? toastContainer : overlayContainer)->AddControl(std::move(overlay));
    opened.isOpened = true;
    // Capturing the reference works because the layer owns the overlay until Hide removes it.
    opened.Closed().Subscribe([this, &opened] { Hide(opened); });
    opened.Play(ShowAnimation);
    // An overlay without a backdrop, by contrast, leaves the controls usable during its animation.
    if (opened.DisplayBackdrop()) DisableControlManipulator(RootVisualElement());
    EventRouter::Singleton()->PublishNoThrow(PipkinEvents::OverlayOpenedEvent{&opened});
}

void OverlayRootContainer::Hide(Overlay& overlay) {
    if (overlay.DisplayBackdrop()) DisableControlManipulator(RootVisualElement());
    overlay.Play(HideAnimation, [&overlay] {
        // The parent gives up ownership here, so without this variable the overlay would be
        // destroyed before the event that refers to it is published.
        const auto keepAlive = overlay.Parent()->RemoveControl(overlay);  // kept alive for the event's subscribers
        EventRouter::Singleton()->PublishNoThrow(PipkinEvents::OverlayClosedEvent{&overlay});
    });
}

std::vector<Engine::Ref<Overlay>> OverlayRootContainer::GetOverlays() const {
    return ChildrenOf<Overlay>(*overlayContainer);
}
std::vector<Engine::Ref<Toast>> OverlayRootContainer::GetToasts() const { return ChildrenOf<Toast>(*toastContainer); }

}  // namespace Orvex::PipkinConsole
