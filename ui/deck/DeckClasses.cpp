#include "ui/deck/DeckClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/deck/UICardIcon.h"
#include "ui/deck/UICardInfo.h"

void AddDeckClasses() { Engine::Classes::Add<UI::UICardIcon, UI::UICardInfo>(); }
