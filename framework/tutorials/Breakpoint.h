#pragma once

namespace Orvex::TutorialSystem {

/// What a tutorial can be stopped at while it is being written.
class IActiveBreakpoint {
public:
    virtual ~IActiveBreakpoint() = default;
    bool IsBreakpointActive() const { return isBreakpointActive; }
    void SetBreakpointActive(bool value) { isBreakpointActive = value; }

private:
    bool isBreakpointActive = false;
};

}  // namespace Orvex::TutorialSystem
