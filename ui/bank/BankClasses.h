#pragma once

/// Registers the classes of the shop, its offers and its screens, so that files can name them. Idempotent.
void RegisterBankClasses();
