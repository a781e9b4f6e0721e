#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Copy.h"

namespace Engine {

/// An object with all below it, read from a ".template" file. It sleeps; its copies live.
class Template final : public Asset {
public:
    explicit Template(Own<GameObject> root) : root(std::move(root)) {}

    GameObject& Root() const { return *root; }

    Ref<GameObject> Instantiate(Ref<GameObject> parent = {}) const { return Copy(Ref<GameObject>(root), parent); }

protected:
    void OnGone() override { root.Reset(); }

private:
    Own<GameObject> root;
};

}  // namespace Engine
