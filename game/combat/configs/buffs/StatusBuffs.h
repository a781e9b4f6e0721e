#pragma once

#include "game/combat/configs/buffs/NumberBuff.h"

// Buffs that act when they are added and removed, or once each turn.

namespace Configs::Abilities {

/// A player has only one shield: a second buff replaces its points, and removing either buff clears them.
class ShieldBuff final : public ShieldPointsBuff {
public:
    void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const override;
    void OnBuffRemoved(Contexts::Game::BuffProgress& data) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::Shield; }

private:
    BOOST_DESCRIBE_CLASS(ShieldBuff, (ShieldPointsBuff), (), (), ())
};

/// A shield against one colour, chosen at random.
class ColoredShieldBuff final : public ShieldPointsBuff {
public:
    void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const override;
    void OnBuffRemoved(Contexts::Game::BuffProgress& data) const override;

protected:
    BuffFlags CommonFlags() const override { return GoodForCaster | BuffFlags::ColoredShield; }
    void OnLoaded() override;

private:
    std::vector<std::string> randomTypes;
    Engine::OrderedMap<std::string, int> buffAnimatorIndices;  // the variant of the status visual for each colour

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

/// Stops its owner's spells from charging, but not the staff.
class LockAllAbilitiesDebuff final : public BuffConfig {
public:
    void OnBuffAdded(Contexts::Game::BuffProgress& data, int visualsIndex) const override;
    void OnBuffRemoved(Contexts::Game::BuffProgress& data) const override;

protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(LockAllAbilitiesDebuff, (BuffConfig), (), (), ())
};

/// Only marks its owner with the flags that the asset adds.
class AddFlagDebuff final : public BuffConfig {
protected:
    BuffFlags CommonFlags() const override { return BadForTarget; }

private:
    BOOST_DESCRIBE_CLASS(AddFlagDebuff, (BuffConfig), (), (), ())
};

}  // namespace Configs::Abilities
