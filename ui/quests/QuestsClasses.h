#pragma once

/// Makes the quests and their screens known to files. Doing so twice does no harm.
void AddQuestsClasses();
