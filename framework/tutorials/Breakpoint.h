#pragma once

namespace Orvex::TutorialSystem {

/// A place where a tutorial can be paused while it is being developed.
class IActiveBreakpoint {
public:
    virtual ~IActiveBreakpoint() = default;
    bool IsBreakpointActive() const { return isBreakpointActive; }
    void SetBreakpointActive(bool value) { isBreakpointActive = value; }

private:
    bool isBreakpointActive = false;
};

}  // namespace Orvex::TutorialSystem
