#pragma once

#include "engine/canvas/Button.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Contexts::Demo {

/// Shows one of its pages; two buttons turn to the ones beside it, round and round.
class GalleryPages final : public Engine::Component {
protected:
    void OnStart() override;

private:
    void Turn(int by);

    std::vector<Engine::Ref<Engine::GameObject>> pages;
    Engine::Ref<Engine::Button> previous;
    Engine::Ref<Engine::Button> next;
    int shown = 0;

    BOOST_DESCRIBE_CLASS(GalleryPages, (Engine::Component), (), (), (pages, previous, next))
};

}  // namespace Contexts::Demo
