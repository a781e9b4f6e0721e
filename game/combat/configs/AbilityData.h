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

/// What a player can cast: a spell of the deck, or a staff's power. When it is cast, the impactions happen one after
/// another, then the buffs are handed out.
class AbilityData : public Engine::Asset {
public:
    /// The id of its card.
    const std::string& Id() const { return cardId.Id(); }
    /// The id of the chips whose colour it has.
    virtual const std::string& ImpactionType() const = 0;
    const std::vector<Engine::Ref<ImpactionConfig>>& Impactions() const { return impactions; }
    const std::vector<Engine::Ref<BuffConfig>>& Buffs() const { return buffs; }
    /// Rows of the longest table among its impactions and buffs.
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

    /// The number of the first impaction, or else the first buff, that has one. `mul` is the player's might, or how
    /// strongly the ability was cast.
    std::optional<float> GetAttr(AbilityAttr attr, int grade, float mul, AttrShowMode& mode) const;
    /// All numbers as the texts' arguments, with the ability's own name as "Title".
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

/// The colour of whatever belongs to the ability; none without one.
const std::string& TypeOf(const Engine::Ref<AbilityData>& owner);

class AbilityActivateCondition {
public:
    /// The chips that charge the spell, which is also its place in the deck.
    const std::string& ChipId() const { return chipId; }

private:
    std::string chipId;
    int chipsCount = 0;  // nobody asks: the board's own number of consumed chips counts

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
    /// So many chips of any colour charge the staff.
    int ChipsCount() const { return chipsCount; }

private:
    int chipsCount = 0;

    BOOST_DESCRIBE_CLASS(StaffActivateCondition, (), (), (), (chipsCount))
};

/// A staff's power.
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
