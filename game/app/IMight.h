#pragma once

namespace Controllers {

/// The controller of the player's cards answers for their strength.
class IMight {
public:
    virtual ~IMight() = default;
    /// What the cards add to everything, in whole percent.
    virtual int GetMightPercentValue() const = 0;
};

}  // namespace Controllers
