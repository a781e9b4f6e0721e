/*
 * Checks what FileWriter leaves in a folder when part of a group is cancelled or a journal can't
 * be read. Recover plays the part of the next start.
 */
#include "engine/files/FileWriter.h"
#include "engine/files/WholeFile.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <filesystem>

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(FileWriterTest, ACancelledWriteLeavesTheRestOfItsGroup) {
    const LogCapture log;
    const TestFolder folder;
    const auto before = folder.path / "before", after = folder.path / "after";
    // A folder that isn't empty stands where the file "price" has to go, so the group can't be
    // finished.
    std::filesystem::create_directories(before / "price/in the way");
    {
        const FileWriter::WriteTransaction purchase;
        for (const auto* name : {"goods", "note", "price"}) FileWriter::Write(before / name, "new");
    }
    FileWriter::Flush();
    FileWriter::CancelWrite(before / "note");
    std::filesystem::copy(before, after, std::filesystem::copy_options::recursive);  // as a power cut leaves it
    FileWriter::FlushOrDiscard();
    // With the obstacle gone, Recover can finish "price" in the copy. "note" is removed too, so it
    // would reappear if its cancelled write were repeated.
    std::filesystem::remove_all(after / "price");
    std::filesystem::remove(after / "note");
    FileWriter::Recover(after);
    FileWriter::Flush();
    EXPECT_EQ(ReadWholeFile(after / "price"), "new");
    EXPECT_EQ(ReadWholeFile(after / "note"), std::nullopt);
}

TEST(FileWriterTest, AJournalThatCannotBeReadIsSetAside) {
    const LogCapture log;
    const TestFolder folder;
    // A folder under the journal's name can't be read as a file.
    std::filesystem::create_directories(folder.path / "Unfinished.journal");
    FileWriter::Recover(folder.path);
    EXPECT_TRUE(std::filesystem::exists(folder.path / "Unfinished.journal.damaged"))
        << "a later start would read it and undo what was saved since";
}

}  // namespace
}  // namespace Engine
