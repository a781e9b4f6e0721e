#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

#include <gtest/gtest.h>
#include <unistd.h>

namespace Engine {

/// An empty folder for one test. It is in memory where possible: tests save all the time, and disks are slow to flush.
class TestFolder {
public:
    TestFolder() {
        const auto* test = testing::UnitTest::GetInstance()->current_test_info();
        const std::filesystem::path memory = "/dev/shm";
        path = (access(memory.c_str(), W_OK) == 0 ? memory : std::filesystem::temp_directory_path()) /
               ("tessaril-" + std::to_string(getpid()) + "-" + test->test_suite_name() + "-" + test->name());
        std::filesystem::remove_all(path);
        std::filesystem::create_directories(path);
    }
    ~TestFolder() { std::filesystem::remove_all(path); }

    /// Creates missing folders, too.
    void Write(const std::string& name, std::string_view text) const {
        std::filesystem::create_directories((path / name).parent_path());
        std::ofstream(path / name, std::ios::binary) << text;
    }

    std::filesystem::path path;
};

}  // namespace Engine
