#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "engine/words/LocalizedString.h"
#include "framework/wallet/ValuableId.h"
#include "game/combat/configs/AbilityAttr.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec4.hpp>

namespace Configs::Abilities {

class AbilityUIVisualConfig;
class BuffConfig;
class ImpactionConfig;

/// An ability that a player can cast: a spell of the deck, or the ability of a staff. Casting it applies the impactions
/// one after another, then adds the buffs.
class AbilityData : public Engine::Asset {
public:
    /// The id of its card.
    const std::string& Id() const { return cardId.Id(); }
    /// The chip id of the ability's colour.
    virtual const std::string& ImpactionType() const = 0;
    const std::vector<Engine::Ref<ImpactionConfig>>& Impactions() const { return impactions; }
    const std::vector<Engine::Ref<BuffConfig>>& Buffs() const { return buffs; }
    /// The number of rows in the longest table of its impactions and buffs.
    int CalcGradesCount() const;

    Engine::Ref<Engine::Sprite> Icon() const { return icon; }
    Engine::Ref<AbilityUIVisualConfig> UIVisualConfig() const { return uiVisualConfig; }
    glm::vec4 BkgrColor() const { return bkgrColor; }

    const Engine::LocalizedString& TextTitle() const { return textTitle; }
    const Engine::LocalizedString& TextTarget() const { return textTarget; }
    const Engine::LocalizedString& TextValueType() const { return textValueType; }
    const Engine::LocalizedString& TextValue() const { return textValue; }
    const Engine::LocalizedString& TextDuration() const { return textDuration; }
    const Engine::LocalizedString& TextImpact() const { return textImpact; }
    const Engine::LocalizedString& TextDescription() const { return textDescription; }

    /// Returns the number from the first impaction that has it, or else from the first buff. `mul` is the player's
    /// might or the strength of the cast.
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const;
    /// Returns all numbers as arguments for texts, and the ability's name as "Title".
    std::map<std::string, std::string> GetAllFormattedArgs(int grade, float mul) const;

private:
    Orvex::Wallet::ValuableId cardId;
    Engine::OptionalRef<Engine::Sprite> icon;
    Engine::OptionalRef<AbilityUIVisualConfig> uiVisualConfig;
    std::vector<Engine::Ref<ImpactionConfig>> impactions;
    std::vector<Engine::Ref<BuffConfig>> buffs;
    Engine::LocalizedString textTitle;
    Engine::LocalizedString textTarget;
    Engine::LocalizedString textValueType;
    Engine::LocalizedString textValue;
    Engine::LocalizedString textDuration;
    Engine::LocalizedString textImpact;
    Engine::LocalizedString textDescription;
    glm::vec4 bkgrColor{1};

    BOOST_DESCRIBE_CLASS(
        AbilityData, (Engine::Asset), (), (),
        (cardId, icon, uiVisualConfig, impactions, buffs, textTitle, textTarget, textValueType, textValue, textDuration,
         textImpact, textDescription, bkgrColor))
};

/// The ability's `ImpactionType`; empty without an ability.
const std::string& ImpactionTypeOf(const Engine::Ref<AbilityData>& owner);

class AbilityActivateCondition {
public:
    /// The id of the chips that charge the spell. Their colour is also the spell's place in the deck.
    const std::string& ChipId() const { return chipId; }

private:
    std::string chipId;
    int chipsCount = 0;  // unused: the number of chips that the board consumes applies instead

    BOOST_DESCRIBE_CLASS(AbilityActivateCondition, (), (), (), (chipId, chipsCount))
};

/// A spell.
class DeckAbilityConfig final : public AbilityData {
public:
    const AbilityActivateCondition& ActivateCondition() const { return activateCondition; }
    const std::string& ImpactionType() const override { return activateCondition.ChipId(); }

private:
    AbilityActivateCondition activateCondition;

    BOOST_DESCRIBE_CLASS(DeckAbilityConfig, (AbilityData), (), (), (activateCondition))
};

class StaffActivateCondition {
public:
    /// The number of chips, of any colour, that charge the staff.
    int ChipsCount() const { return chipsCount; }

private:
    int chipsCount = 0;

    BOOST_DESCRIBE_CLASS(StaffActivateCondition, (), (), (), (chipsCount))
};

/// The ability of a staff.
class StaffAbilityConfig final : public AbilityData {
public:
    const StaffActivateCondition& StaffCondition() const { return staffCondition; }
    const std::string& ImpactionType() const override { return impactionType; }

private:
    StaffActivateCondition staffCondition;
    std::string impactionType;

    BOOST_DESCRIBE_CLASS(StaffAbilityConfig, (AbilityData), (), (), (staffCondition, impactionType))
};

}  // namespace Configs::Abilities
