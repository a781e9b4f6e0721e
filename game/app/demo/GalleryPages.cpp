#include "game/app/demo/GalleryPages.h"

namespace Contexts::Demo {

void GalleryPages::OnStart() {
    previous->Clicked().Subscribe(this, [this] { Turn(-1); });
    next->Clicked().Subscribe(this, [this] { Turn(1); });
    for (const auto& page : pages) page->SetActive(false);
    Turn(0);
}

void GalleryPages::Turn(int by) {
    const auto count = static_cast<int>(pages.size());
    pages[static_cast<std::size_t>(shown)]->SetActive(false);
    shown = (shown + by + count) % count;
    pages[static_cast<std::size_t>(shown)]->SetActive(true);
}

}  // namespace Contexts::Demo
