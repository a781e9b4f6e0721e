#include "ui/intro/UIGdprClickHandler.h"

void UIGdprClickHandler::OnClick(const Engine::PointerEvent& event) {
    const auto link = gdprText->LinkAt(event.position);
    if (!link.empty()) LinkClicked(link);
}
