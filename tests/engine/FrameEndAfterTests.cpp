#include "engine/objects/Object.h"

#include <gtest/gtest.h>

namespace {

/// Frees what is gone after each test, as the end of a frame does: so that no test run alone looks as if it leaked.
class FrameEnd : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { Engine::ReleaseGoneObjects(); }
};

const bool isListening = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FrameEnd);
    return true;
}();

}  // namespace
