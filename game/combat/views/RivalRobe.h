#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Sprite.h"
#include "engine/scene/Component.h"
#include "framework/core/CompositeDisposable.h"

#include <vector>

#include <boost/describe.hpp>

namespace Contexts::Game {

/// Dresses the rival's figures in one of several colours, always the same one for the same name.
class RivalRobe final : public Engine::Component {
public:
    struct Robe {
        Engine::Ref<Engine::Mesh> Gown, Arm, Hat;
        Engine::Ref<Engine::Sprite> HatPicture;  ///< for portraits

        BOOST_DESCRIBE_CLASS(Robe, (), (Gown, Arm, Hat, HatPicture), (), ())
    };

    const Robe& CurrentRobe() const;

protected:
    void OnCreated() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void ApplyRobe() const;

    std::vector<Robe> robes;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(RivalRobe, (Engine::Component), (), (), (robes))
};

}  // namespace Contexts::Game
