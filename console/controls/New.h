#pragma once

#include "console/controls/IconControl.h"
#include "console/controls/ReactiveValue.h"
#include "console/controls/Styles.h"
#include "console/controls/VisualControl.h"
#include "engine/objects/Own.h"
#include "engine/values/NameOf.h"

#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <utility>

namespace Orvex::PipkinConsole {

class AppBarControl;
class StatusBarControl;

/// Creates and configures a control in one expression, which can be passed on directly:
///
/// ```cpp
/// AddControl(New<PreferenceControl>().WithTitle("Coins").WithSummary([] { return Count(); }).OnClicked(AddCoins));
/// ```
/// Each method is available if the control has the matching setter: `WithTitle` needs `SetTitle`. Handlers may take
/// nothing, the control with its own type, the new value, or both.
template <class T>
class [[nodiscard]] New : public Engine::Own<T> {
public:
    template <class... Arguments>
        requires std::constructible_from<T, Arguments...>
    explicit New(Arguments&&... arguments) : Engine::Own<T>(Engine::Make<T>(std::forward<Arguments>(arguments)...)) {
        constexpr auto name = Engine::NameOf<T>();
        (*this)->SetName(std::string(name.substr(0, name.find('<'))));
    }

    New&& WithName(std::string name) && { return Call(&T::SetName, std::move(name)); }
    New&& WithClassName(std::string_view name) && { return Call(&T::AddToClassList, name); }
    New&& WithoutClassName(std::string_view name) && { return Call(&T::RemoveFromClassList, name); }
    New&& WithControl(Engine::Own<VisualControl> child) && {
        (*this)->AddControl(std::move(child));
        return std::move(*this);
    }
    New&& WithoutControl(VisualControl& child) && { return Call(&T::RemoveControl, child); }
    New&& WithDisplay(bool value) && { return Call(&T::SetDisplay, value); }
    New&& WithVisibility(bool value) && { return Call(&T::SetVisibility, value); }
    New&& WithOverflow(bool value) && { return Call(&T::SetOverflow, value); }
    New&& WithOpacity(float value) && { return Call(&T::SetOpacity, value); }

    New&& WithText(ReactiveText text) && { return Call(&T::SetText, std::move(text)); }
    New&& WithTitle(ReactiveText title) && { return Call(&T::SetTitle, std::move(title)); }
    New&& WithSummary(ReactiveText summary) && { return Call(&T::SetSummary, std::move(summary)); }
    New&& WithIcon(IconPicture icon) && { return Call(&T::SetIcon, icon); }
    New&& WithAdaptiveIcon(IconPicture icon) && { return Call(&T::SetAdaptiveIcon, icon); }
    New&& SetIconAdaptive(bool value) && { return Call(&T::SetIconAdaptive, value); }
    New&& WithChevron() && { return Call(&T::SetDisplayChevron, true); }
    New&& WithoutChevron() && { return Call(&T::SetDisplayChevron, false); }

    New&& WithButtonStyle(ButtonStyle style) && { return Call(&T::SetButtonStyle, style); }
    New&& WithSurfaceStyle(SurfaceStyle style) && { return Call(&T::SetSurfaceStyle, style); }
    New&& WithTextStyle(TextStyle style) && { return Call(&T::SetTextStyle, style); }
    New&& WithTitleTextStyle(TextStyle style) && { return Call(&T::SetTitleTextStyle, style); }
    New&& WithSummaryTextStyle(TextStyle style) && { return Call(&T::SetSummaryTextStyle, style); }

    New&& WithAction(Engine::Own<VisualControl> action) && {
        (*this)->AddAction(std::move(action));
        return std::move(*this);
    }
    New&& WithoutAction(VisualControl& action) && { return Call(&T::RemoveAction, action); }
    New&& SetInteractable(bool value) && { return Call(&T::SetInteractable, value); }
    New&& WithInteractionTarget(VisualControl& target) && { return Call(&T::SetInteractionTarget, &target); }
    New&& OnClicked(auto handler) && {
        (*this)->SubscribeClicked(AdaptHandler<>(std::move(handler)));
        return std::move(*this);
    }

    New&& WithLabel(std::string label) && { return Call(&T::SetLabel, std::move(label)); }
    New&& WithValue(auto value) && { return Call(&T::SetValue, std::move(value)); }
    New&& OnValueChanged(auto handler) && {
        using Value = std::decay_t<decltype((*this)->Value())>;
        return Listen((*this)->ValueChanged(), AdaptHandler<Value>(std::move(handler)));
    }

    New&& WithHeader(Engine::Own<AppBarControl> header) && { return Call(&T::SetHeader, std::move(header)); }
    New&& WithFooter(Engine::Own<StatusBarControl> footer) && { return Call(&T::SetFooter, std::move(footer)); }

    /// Seconds until the toast closes by itself.
    New&& WithClosureTimeout(float seconds) && { return Call(&T::SetClosureTimeout, seconds); }
    New&& OnConfirmed(auto handler) && { return Listen((*this)->Confirmed(), AdaptHandler<>(std::move(handler))); }
    New&& OnCancelled(auto handler) && { return Listen((*this)->Cancelled(), AdaptHandler<>(std::move(handler))); }
    New&& OnClosed(auto handler) && { return Listen((*this)->Closed(), AdaptHandler<>(std::move(handler))); }

    // The element's inline style, which overrides the sheets.
    New&& WithStyles(const std::function<void(Engine::InlineStyle&)>& set) && {
        if (set) set((*this)->Style());
        return std::move(*this);
    }
    New&& WithFlexBasis(Engine::Length value) && { return Style(&Engine::ElementStyle::flexBasis, value); }
    New&& WithFlexShrink(float value) && { return Style(&Engine::ElementStyle::flexShrink, value); }
    New&& WithFlexGrow(float value) && { return Style(&Engine::ElementStyle::flexGrow, value); }
    New&& WithFlexDirection(Engine::FlexDirection value) && {
        return Style(&Engine::ElementStyle::flexDirection, value);
    }
    New&& WithFlexWrap(Engine::FlexWrap value) && { return Style(&Engine::ElementStyle::flexWrap, value); }
    New&& WithAlignItems(Engine::ItemAlignment value) && { return Style(&Engine::ElementStyle::alignItems, value); }
    New&& WithJustifyContent(Engine::Justification value) && {
        return Style(&Engine::ElementStyle::justifyContent, value);
    }
    New&& WithAlignSelf(Engine::ItemAlignment value) && { return Style(&Engine::ElementStyle::alignSelf, value); }
    New&& WithWidth(Engine::Length value) && { return Style(&Engine::ElementStyle::width, value); }
    New&& WithHeight(Engine::Length value) && { return Style(&Engine::ElementStyle::height, value); }
    New&& WithMinWidth(Engine::Length value) && { return Style(&Engine::ElementStyle::minWidth, value); }
    New&& WithMinHeight(Engine::Length value) && { return Style(&Engine::ElementStyle::minHeight, value); }
    New&& WithMaxWidth(Engine::Length value) && { return Style(&Engine::ElementStyle::maxWidth, value); }
    New&& WithMaxHeight(Engine::Length value) && { return Style(&Engine::ElementStyle::maxHeight, value); }
    New&& WithMarginLeft(Engine::Length value) && { return Style(&Engine::ElementStyle::marginLeft, value); }
    New&& WithMarginRight(Engine::Length value) && { return Style(&Engine::ElementStyle::marginRight, value); }
    New&& WithMarginTop(Engine::Length value) && { return Style(&Engine::ElementStyle::marginTop, value); }
    New&& WithMarginBottom(Engine::Length value) && { return Style(&Engine::ElementStyle::marginBottom, value); }
    New&& WithMarginHorizontal(Engine::Length value) && { return Sides(Extensions::MarginHorizontal, value); }
    New&& WithMarginVertical(Engine::Length value) && { return Sides(Extensions::MarginVertical, value); }
    New&& WithMargin(Engine::Length value) && { return Sides(Extensions::Margin, value); }
    New&& WithPaddingLeft(Engine::Length value) && { return Style(&Engine::ElementStyle::paddingLeft, value); }
    New&& WithPaddingRight(Engine::Length value) && { return Style(&Engine::ElementStyle::paddingRight, value); }
    New&& WithPaddingTop(Engine::Length value) && { return Style(&Engine::ElementStyle::paddingTop, value); }
    New&& WithPaddingBottom(Engine::Length value) && { return Style(&Engine::ElementStyle::paddingBottom, value); }
    New&& WithPaddingHorizontal(Engine::Length value) && { return Sides(Extensions::PaddingHorizontal, value); }
    New&& WithPaddingVertical(Engine::Length value) && { return Sides(Extensions::PaddingVertical, value); }
    New&& WithPadding(Engine::Length value) && { return Sides(Extensions::Padding, value); }

private:
    template <class Operation, class... Arguments>
    New&& Call(Operation operation, Arguments&&... arguments) {
        std::invoke(operation, **this, std::forward<Arguments>(arguments)...);
        return std::move(*this);
    }
    New&& Listen(auto& signal, auto handler) {
        signal.Subscribe(std::move(handler));
        return std::move(*this);
    }
    template <class Property, class Value>
    New&& Style(Property property, Value value) {
        (*this)->Style().Set(property, value);
        return std::move(*this);
    }
    New&& Sides(const auto& sides, Engine::Length value) {
        sides((*this)->Style(), value);
        return std::move(*this);
    }

    /// Adapts a handler to the arguments that it takes. The captured control can't dangle, as the signal belongs to it.
    template <class... Values, class Handler>
    auto AdaptHandler(Handler handler) {
        return [handler = std::move(handler), control = this->Get()](Values... values) mutable {
            if constexpr (std::invocable<Handler&, T&, Values...>) {
                handler(*control, values...);
            } else if constexpr (std::invocable<Handler&, Values...>) {
                handler(values...);
            } else if constexpr (std::invocable<Handler&, T&>) {
                handler(*control);
            } else {
                handler();
            }
        };
    }
};

}  // namespace Orvex::PipkinConsole
