#pragma once

namespace Controllers {

/// Gives access to the player's might. `CardsController` implements it.
class IMight {
public:
    virtual ~IMight() = default;
    /// The bonus from all cards, in whole percent.
    virtual int GetMightPercentValue() const = 0;
};

}  // namespace Controllers
