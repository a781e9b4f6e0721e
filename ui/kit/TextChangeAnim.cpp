#include "ui/kit/TextChangeAnim.h"

#include "engine/motion/Sequence.h"

namespace UI {

void TextChangeAnim::OnEnabled() {
    ind = -1;
    ShowNext();
    Engine::Sequence loop(this);
    loop.AppendInterval(stepDurationSec);
    loop.Append([this] { ShowNext(); });
    loop.SetEndless();
}

void TextChangeAnim::ShowNext() {
    if (texts.empty()) return;
    ind = (ind + 1) % static_cast<int>(texts.size());
    label->SetText(texts[static_cast<std::size_t>(ind)]);
}

}  // namespace UI
