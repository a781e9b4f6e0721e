#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "engine/words/LocalizedString.h"
#include "framework/wallet/ValuableId.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/combat/configs/IImpactionTypeInfo.h"
#include "game/combat/configs/Modifiers.h"
#include "game/shared/Localization.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Equipment {

/// A piece of equipment that a hero can wear.
class AEquipmentConfig : public Engine::Asset {
public:
    /// The id of its card.
    const std::string& Id() const { return cardId.Id(); }
    Engine::Ref<Engine::Sprite> Icon() const { return icon; }

    virtual EquipSlotType SlotType() const = 0;
    virtual std::string TitleText() const = 0;
    virtual std::string DescriptionText() const = 0;

private:
    Orvex::Wallet::ValuableId cardId;
    Engine::OptionalRef<Engine::Sprite> icon;

    BOOST_DESCRIBE_CLASS(AEquipmentConfig, (Engine::Asset), (), (), (cardId, icon))
};

/// A hat or a cape: an item with separate values for each grade of its card.
template <class T>
class GradedEquipmentConfig : public AEquipmentConfig, public IMaxHealthModifier {
public:
    std::string TitleText() const final { return GameUtils::SafeGetLocalizedString(title); }
    std::string DescriptionText() const final { return GameUtils::SafeGetLocalizedString(description); }
    const std::vector<Engine::Ref<T>>& Grades() const { return grades; }
    /// The chip ids of the colours that the item affects.
    virtual const std::vector<std::string>& ImpactionTypes() const = 0;
    bool Affects(const Abilities::IImpactionTypeInfo& info) const {
        return std::ranges::find(ImpactionTypes(), info.ImpactionType()) != ImpactionTypes().end();
    }

    /// Throws if the item has no such grade.
    const T& GetGradeConfig(int grade) const {
        if (grade >= 0 && grade < static_cast<int>(grades.size())) {
            if (const auto* gradeConfig = grades[static_cast<std::size_t>(grade)].Get()) return *gradeConfig;
        }
        throw std::out_of_range("Grade " + std::to_string(grade) + " not found for " + Id());
    }

    float ModifyMaxHealth(int grade, float value) const final {
        return value + static_cast<float>(GetGradeConfig(grade).AddMaxHealth());
    }

private:
    std::vector<Engine::Ref<T>> grades;
    Engine::LocalizedString title;
    Engine::LocalizedString description;

    BOOST_DESCRIBE_CLASS(GradedEquipmentConfig, (AEquipmentConfig), (), (), (grades, title, description))
};

}  // namespace Configs::Equipment
