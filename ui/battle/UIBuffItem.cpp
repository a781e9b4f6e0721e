/*
 * Draws a buff's icon in a ring coloured by the kind of buff.
 */
#include "ui/battle/UIBuffItem.h"

#include <algorithm>

namespace UI {

using Configs::Abilities::BuffFlags;

void UIBuffItem::Init(Engine::Ref<Engine::Sprite> icon, int stepsCount, BuffFlags flags) {
    iconImage->SetSprite(icon);
    const bool isBuff = (flags & BuffFlags::Buff) == BuffFlags::Buff;
    const bool isDebuff = (flags & BuffFlags::Debuff) == BuffFlags::Debuff;
    // A buff with both flags or neither is neutral.
    border->SetColor(isBuff == isDebuff ? neutralColor : isBuff ? buffColor : debuffColor);
    maxCount = stepsCount;
    SetStepsCount(stepsCount);
}

void UIBuffItem::SetStepsCount(int count) {
    // A buff extended beyond its first duration gets a larger ring: 5 turns after 3 make five
    // parts at full alpha.
    maxCount = std::max(maxCount, count);
    border->SetEnabled(count > 0);
    if (count <= 0) return;
    border->GetComponent<UIRingParts>()->SetCount(maxCount);
    border->SetAlpha(static_cast<float>(count) / static_cast<float>(maxCount));
}

}  // namespace UI
