#include "tutorials/actions/CommonActions.h"

#include "engine/frame/Log.h"
#include "engine/frame/Time.h"
#include "engine/tasks/Waits.h"

#include <stdexcept>

namespace Tutorials::Common {

void Log::Enter() {
    switch (type) {
        case Kind::Error:
            Engine::Log::Error(message);
            break;
        case Kind::Assertion:
            Engine::Log::Assert(false, message);
            break;
        case Kind::Warning:
            Engine::Log::Warning(message);
            break;
        case Kind::Message:
            Engine::Log::Message(message);
            break;
        case Kind::Exception:
            Engine::Log::Exception(std::runtime_error(message));
            break;
    }
    Finish();
}

void Sleep::Enter() {
    t = 0;
    if (duration <= 0) Finish();
}

void Sleep::Update() {
    t += unscaledTime ? Engine::Time::UnscaledDelta() : Engine::Time::Delta();
    if (t >= duration) Finish();
}

Engine::Task<> Yield::Wait() {
    co_await Engine::NextFrame();
    Finish();
}

}  // namespace Tutorials::Common
