/*
 * Checks that whole files are read back as written, and that replacing one survives a disk fault
 * at any step. UnreliableDisk supplies the faults.
 */
#include "engine/files/WholeFile.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"
#include "tests/engine/files/UnreliableDisk.h"

#include <filesystem>
#include <string>

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(WholeFile, KeepsEveryByteAndCreatesFolders) {
    const TestFolder folder;
    const auto path = folder.path / "a/b/file";
    EXPECT_EQ(ReadWholeFile(path), std::nullopt);
    // The length of 9 is needed because a plain literal would end at the zero byte.
    for (const auto& bytes : {std::string("one\r\n\0two", 9), std::string(), std::string(100'000, 'x')}) {
        WriteWholeFile(path, bytes);
        EXPECT_EQ(ReadWholeFile(path), bytes);
    }
    EXPECT_THROW(ReadWholeFile(folder.path / "a"), std::filesystem::filesystem_error);
}

TEST(WholeFile, ADiskFaultAtAnyStepLeavesTheOldOrTheNewContent) {
    const LogCapture log;
    const TestFolder folder;
    const auto path = folder.path / "file";
    for (const auto fault : {UnreliableDisk::Fault::Fails, UnreliableDisk::Fault::LosesPower}) {
        bool wentWrong = true;
        // The fault moves one step further each round, until a write finishes before reaching it.
        // In that last round wentWrong is false, and only the new content will do.
        for (int step = 0; wentWrong; ++step) {
            WriteWholeFile(path, "the old content");
            UnreliableDisk disk(step, fault);
            try {
                WriteWholeFile(path, "the new one", disk);
            } catch (const std::exception&) {
            }
            wentWrong = disk.WentWrong();
            const auto found = ReadWholeFile(path);
            EXPECT_TRUE(found == "the new one" || (wentWrong && found == "the old content")) << "step " << step;
            // Whatever the failed write left behind must not hinder the next one.
            WriteWholeFile(path, "later");
            EXPECT_EQ(ReadWholeFile(path), "later");
        }
    }
}

}  // namespace
}  // namespace Engine
