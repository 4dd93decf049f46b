/*
 * Writes server lists into a temporary folder and reads them back with Servers::Read. A broken
 * list has to throw UnreadableServers with a text that names the place, because an absent list
 * means the player's own game.
 */
#include "platform/Servers.h"

#include <fstream>

#include "tests/profile/TemporaryFolder.h"

// Whoever plays at a friend's server must never land elsewhere because of a comma.
TEST(Servers, AListWithAMistakeIsNotAnEmptyOne) {
    const TemporaryFolder folder;
    EXPECT_TRUE(Servers::Read(folder).isOwnGame) << "without a list";
    const struct { const char* text; const char* mistake; } cases[] = {
        {"{}", ""},
        {"{\"game\": \"https://friend.example:24790\",\n \"key\": \"sha256//a\"}", ""},
        {"{\"game\": \"https://friend.example:24790\"\n \"key\": \"sha256//a\"}", "servers.json:2"},
        {"", "servers.json:1"},
        {"[]", "servers.json"},
        {"{\"game\": 24790}", "servers.json: game"},
        {"{\"game\": \"friend.example:24790\"}", "servers.json: game"},
        {"{\"game\": \"http://friend.example:24790\"}", "servers.json: game"},
        {"{\"game\": \"https://friend.example\", \"key\": \"a\"}", "servers.json: key"},
    };
    for (const auto& c : cases) {
        // The stream is temporary, so the file is complete and closed before Read opens it.
        std::ofstream(folder / "servers.json") << c.text;
        std::string mistake;
        try {
            const Servers servers = Servers::Read(folder);
            EXPECT_EQ(servers.isOwnGame, servers.game.empty());
        } catch (const UnreadableServers& error) {
            mistake = error.what();
        }
        EXPECT_EQ(mistake, c.mistake) << c.text;
    }
}
