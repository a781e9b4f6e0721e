#pragma once

/// Registers the classes of quests and their screens, so that files can name them. Idempotent.
void RegisterQuestsClasses();
