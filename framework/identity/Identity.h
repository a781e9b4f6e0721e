#pragma once

#include "engine/scene/Component.h"
#include "framework/identity/IdentityKey.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::IdentityManagement {

/// Gives its scene object a name, by which `IdentityManager` finds it as long as it exists.
class Identity final : public Engine::Component {
public:
    const IdentityKey& Key() const { return key; }
    void SetKey(IdentityKey value);
    const IdentityKey::Text& Group() const { return key.GetGroup(); }
    void SetGroup(IdentityKey::Text value);
    const IdentityKey::Text& Id() const { return key.GetId(); }
    void SetId(IdentityKey::Text value);
    std::optional<int> Index() const { return key.GetIndex(); }
    void SetIndex(std::optional<int> value);

    bool IsRegistered() const { return isRegistered; }
    /// Removes the object's name.
    void Invalidate() { SetKey({}); }

    std::string ToString() const;

protected:
    void OnCreated() override { Register(); }
    void OnDestroyed() override { UnRegister(); }
    /// Needed for objects that never became active: they get no `OnDestroyed`.
    void OnGone() override { UnRegister(); }

private:
    void ReplaceKey(IdentityKey value);
    void Register();
    void UnRegister();

    IdentityKey key;
    bool isRegistered = false;

    BOOST_DESCRIBE_CLASS(Identity, (Engine::Component), (), (), (key))
};

}  // namespace Orvex::IdentityManagement
