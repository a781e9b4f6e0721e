#include "tutorials/screen/TutorTapToContinueView.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"

namespace Tutorials {

void TutorTapToContinueView::Show(float appearDelay, float appearDuration) {
    seq.Kill();
    root->GetGameObject().SetActive(true);
    const bool isAnimated = appearDelay > 0 || appearDuration > 0;
    root->SetLocalScale(isAnimated ? 0 : 1);
    if (!isAnimated) return;
    seq = Engine::Tweens::Scale(root, 1, appearDuration / 3)
              .SetDelay(appearDelay + appearDuration * 2 / 3)
              .SetUnscaled()
              .SetKey(this);
}

void TutorTapToContinueView::Hide(float dissapearDuration) {
    seq.Kill();
    if (dissapearDuration <= 0) return root->GetGameObject().SetActive(false);
    seq = Engine::Tweens::Scale(root, 0, dissapearDuration).SetUnscaled().SetKey(this).OnComplete([this] {
        root->GetGameObject().SetActive(false);
    });
}

}  // namespace Tutorials
