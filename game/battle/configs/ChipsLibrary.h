#pragma once

#include "engine/assets/Asset.h"
#include "engine/motion/ParticleSystem.h"
#include "game/battle/board/Chip.h"
#include "game/combat/configs/ImpactionConfig.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec4.hpp>

/// The visual effects of a consumed layer.
class ChipConsumeVisualConfig final : public Engine::Asset {
public:
    /// The glow in which the chips gather.
    Engine::Ref<Engine::ParticleSystem> ChargeParticleSystems() const { return chargeParticleSystems; }
    /// The spark that flies from there to the player.
    Engine::Ref<Engine::ParticleSystem> FlyerParticleSystems() const { return flyerParticleSystems; }
    Engine::Ref<Engine::ParticleSystem> ChipFlowParticleSystem() const { return chipFlowParticleSystem; }

private:
    Engine::OptionalRef<Engine::ParticleSystem> chargeParticleSystems;
    Engine::OptionalRef<Engine::ParticleSystem> flyerParticleSystems;
    Engine::OptionalRef<Engine::ParticleSystem> chipFlowParticleSystem;

    BOOST_DESCRIBE_CLASS(
        ChipConsumeVisualConfig, (Engine::Asset), (), (),
        (chargeParticleSystems, flyerParticleSystems, chipFlowParticleSystem))
};

namespace Configs::Chips {

/// One colour of chips.
class ChipData final : public Engine::Asset {
public:
    /// Whether it turns up in random stacks.
    bool IsActive() const { return isActive; }
    const std::string& Id() const { return id; }
    Engine::Ref<Contexts::Game::Chip> Template() const { return chipTemplate; }
    /// The effects of each merge of this colour on the rival.
    const std::vector<Engine::Ref<Abilities::ImpactionConfig>>& StackImpactions() const { return stackImpactions; }
    /// The colour of the light that a consumed layer turns into.
    glm::vec4 CellColor() const { return cellColor; }
    Engine::Ref<const ChipConsumeVisualConfig> ConsumeVisualConfig() const { return consumeVisualConfig; }

private:
    bool isActive = true;
    std::string id;
    Engine::Ref<Contexts::Game::Chip> chipTemplate;
    std::vector<Engine::Ref<Abilities::ImpactionConfig>> stackImpactions;
    glm::vec4 cellColor{1};
    Engine::OptionalRef<ChipConsumeVisualConfig> consumeVisualConfig;

    BOOST_DESCRIBE_CLASS(
        ChipData, (Engine::Asset), (), (),
        (isActive, id, chipTemplate, stackImpactions, cellColor, consumeVisualConfig))
};

}  // namespace Configs::Chips

namespace Configs {

/// All colours. Random draws depend on their order.
class ChipsLibrary final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<Chips::ChipData>>& Chips() const { return chips; }

private:
    std::vector<Engine::Ref<Chips::ChipData>> chips;

    BOOST_DESCRIBE_CLASS(ChipsLibrary, (Engine::Asset), (), (), (chips))
};

}  // namespace Configs
