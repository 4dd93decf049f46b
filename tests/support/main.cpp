#include <gtest/gtest.h>

#include "engine/core/Log.h"

// What the game would log and survive is a failure in a test.
int main(int argc, char** argv) {
    Log::OnError = [](const std::string& message) { ADD_FAILURE() << message; };
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
