#pragma once

#include <string_view>

// Marks that tell an editing tool how to show and check a configuration's fields. The game never reads them.
// clang-format off

namespace Orvex::Grimcase {

enum class GrimcaseColor { None, Default, Yellow, Orange, Red, Magenta, Violet, Blue, Cyan, Green };
enum class MessageType { None, Info, Warning, Error };

/// The default order, which places a mark before all fields without one.
inline constexpr int DisplayOrder = -1000;

// How a field is shown.
struct BoxAttribute { GrimcaseColor BorderColor = GrimcaseColor::Default; bool Fill = true; int Order = DisplayOrder; };
struct DelimiterAttribute { GrimcaseColor BorderColor = GrimcaseColor::Default; float Height = 3; int Order = DisplayOrder; };
struct HelpBoxAttribute { std::string_view Text; Grimcase::MessageType MessageType = {}; GrimcaseColor BorderColor = GrimcaseColor::Default; int Order = DisplayOrder; };
struct TitleAttribute { std::string_view Title; std::string_view Description; float TitleSize = 12; GrimcaseColor BorderColor = GrimcaseColor::Default; int Order = DisplayOrder; };
struct DisableAttribute { int Order = DisplayOrder; };
struct HideLabelAttribute { int Order = DisplayOrder; };
struct LabelTextAttribute { std::string_view Text; int Order = DisplayOrder; };
struct SuffixLabelAttribute { std::string_view Text; int Order = DisplayOrder; };

// Conditions on the object's boolean fields: "customize && !isHidden".
struct DisableIfAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct EnableIfAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct HideIfAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct ShowIfAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct HideLabelIfAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct ShowLabelIfAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct LabelTextExAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct EndGroupAttribute { std::string_view Expression; int Order = DisplayOrder; };
struct HorizontalGroupAttribute { std::string_view Expression; int Order = DisplayOrder; };

/// Marks the field that identifies the entries of a catalogue.
struct IdDefineAttribute {};
struct IdRootAttribute { std::string_view Root; };

}  // namespace Orvex::Grimcase

namespace Orvex::Dashboard {

// How assets are shown and linked.
struct AssetMenuAttribute { std::string_view MenuName; };
struct AssetActionAttribute { std::string_view Label; };
struct AssetChildAttribute { bool Recursively = false; std::string_view OnChangedMethod; int Order = 0; };
struct AssetParentAttribute { bool Recursively = false; std::string_view OnChangedMethod; int Order = 0; };
struct AssetCollectionAttribute { bool Reorderable = false; bool Recursively = false; std::string_view OnChangedMethod; int Order = 0; };
struct AssetDescriptionAttribute {};
struct AssetIconAttribute { bool Adaptive = false; std::string_view AdaptiveLight; std::string_view AdaptiveDark; std::string_view AdaptiveColorMethod; };
struct AssetStatusAttribute {};
/// Marks a function that returns an asset's first problem as text, or nothing.
struct AssetValidationAttribute {};

}  // namespace Orvex::Dashboard
