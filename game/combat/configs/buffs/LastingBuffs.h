#pragma once

#include "game/combat/configs/buffs/NumberBuff.h"

// The buffs that act when they come and go, or once each turn.

namespace Configs::Abilities {

/// A player has one shield: a second buff replaces its points, and when either leaves, they are gone.
class ShieldBuff final : public ShieldPointsBuff {
public:
    void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const override;
    void OnBuffRemoved(Contexts::Game::BuffProgress& data) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::Shield; }

private:
    BOOST_DESCRIBE_CLASS(ShieldBuff, (ShieldPointsBuff), (), (), ())
};

/// A shield against one colour, which chance chooses.
class ColoredShieldBuff final : public ShieldPointsBuff {
public:
    void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const override;
    void OnBuffRemoved(Contexts::Game::BuffProgress& data) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::ColoredShield; }
    void OnLoaded() override;

private:
    std::vector<std::string> randomTypes;
    Engine::OrderedMap<std::string, int> buffAnimatorIndices;  // the status' look for each colour

    BOOST_DESCRIBE_CLASS(ColoredShieldBuff, (ShieldPointsBuff), (), (), (randomTypes, buffAnimatorIndices))
};

class DamageOverTimeDebuff final : public PointsEachTurnBuff {
public:
    Engine::Task<bool> TryHandleStep(int grade, float multiplier, PlayerRef owner, PlayerRef caster) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget | BuffFlags::DamageOverTime; }

private:
    BOOST_DESCRIBE_CLASS(DamageOverTimeDebuff, (PointsEachTurnBuff), (), (), ())
};

class HealOverTimeBuff final : public PointsEachTurnBuff {
public:
    Engine::Task<bool> TryHandleStep(int grade, float multiplier, PlayerRef owner, PlayerRef caster) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster; }

private:
    BOOST_DESCRIBE_CLASS(HealOverTimeBuff, (PointsEachTurnBuff), (), (), ())
};

/// Its owner's spells take no charge; the staff does.
class LockAllAbilitiesDebuff final : public BuffConfig {
public:
    void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const override;
    void OnBuffRemoved(Contexts::Game::BuffProgress& data) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(LockAllAbilitiesDebuff, (BuffConfig), (), (), ())
};

/// Only marks its owner, with the flags that the asset adds.
class AddFlagDebuff final : public BuffConfig {
protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(AddFlagDebuff, (BuffConfig), (), (), ())
};

}  // namespace Configs::Abilities
