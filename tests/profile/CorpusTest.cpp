/*
 * Feeds the files of the fuzz corpus to TryInput, by a path relative to the working directory, and
 * fails below eight files so that an empty folder cannot pass.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "platform/FileWriting.h"
#include "tests/fuzz/TryRecord.h"

// What the fuzzer found worth keeping.
TEST(RecordCodec, SurvivesTheCorpus) {
    int files = 0;
    for (const auto& entry : std::filesystem::directory_iterator("tests/fuzz/corpus")) {
        TryInput(ReadFile(entry.path()).value());
        ++files;
    }
    EXPECT_GE(files, 8);
}
