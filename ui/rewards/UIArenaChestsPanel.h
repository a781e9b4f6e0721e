#pragma once

#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/kit/forms/IFormPart.h"
#include "ui/rewards/UIArenaChest.h"

#include <vector>

namespace UI {

/// The slot for one chest, and what it looks like while it is empty.
class UIArenaChestSlot final : public Engine::Component {
    BOOST_DESCRIBE_CLASS(UIArenaChestSlot, (Engine::Component), (), (), ())
};

/// The row of chests that the player has won. A tap opens a chest that is ready, or the window of any other.
class UIArenaChestsPanel final : public Engine::Component, public Forms::IFormPart {
public:
    void Show();
    void Clear();

    void OnFormOpening() override { Show(); }
    void OnFormClosing() override { Clear(); }

protected:
    void OnDestroyed() override { Clear(); }

private:
    void CreateFrames(int count);
    void CreateView(int index);
    void RemoveView(int index);
    void RefreshView(int index);
    void RefreshTimer(int index);
    Engine::Ref<UIArenaChest> View(int index) const;
    static void OnChestClick(int index);

    /// Animates the chest won in the last battle on its way to its slot.
    Engine::Task<> FlyWonChestAsync(int index, Engine::CancellationToken token);

    std::vector<Engine::Ref<UIArenaChestSlot>> slots;  // missing ones are copied from the first

    std::vector<Engine::Ref<UIArenaChest>> chestViews;
    Orvex::Core::CompositeDisposable disposables;
    Engine::CancellationSource cts;

    BOOST_DESCRIBE_CLASS(UIArenaChestsPanel, (Engine::Component), (), (), (slots))
};

}  // namespace UI
