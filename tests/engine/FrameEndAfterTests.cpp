#include "engine/objects/Object.h"

#include <gtest/gtest.h>

namespace {

/// Frees destroyed objects after each test, as the end of a frame does: otherwise a test that runs alone seems to leak.
class FrameEnd : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { Engine::ReleaseGoneObjects(); }
};

const bool isListening = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FrameEnd);
    return true;
}();

}  // namespace
