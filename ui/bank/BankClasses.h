#pragma once

/// Makes the shop, its offers and its screens known to files. Doing so twice does no harm.
void AddBankClasses();
