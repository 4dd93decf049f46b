/*
 * Calls Identity::Of on temporary folders and checks that the same certificate and port come back
 * on later calls, since both are kept in server.db. The cases are a copied database, a port given
 * by the caller, a changed byte in the stored key or certificate, and key files lying beside the
 * database.
 */
#include "server/core/Identity.h"

#include <fstream>

#include "server/store/Store.h"
#include "tests/profile/TemporaryFolder.h"

namespace fs = std::filesystem;

TEST(Identity, StaysWhereverTheDatabaseGoes) {
    const TemporaryFolder here, there;
    const Identity made = Identity::Of(here);
    EXPECT_LT(made.port, 32768) << "above, the system takes ports for its own connections";
    fs::copy_file(here / "server.db", there / "server.db");
    // The second folder holds nothing but the copied database, so an equal pin and port there can
    // only have come out of that file.
    for (const auto* folder : {&here, &there}) {
        const Identity again = Identity::Of(*folder);
        EXPECT_EQ(again.certificate.Pin(), made.certificate.Pin());
        EXPECT_EQ(again.port, made.port);
    }
    EXPECT_EQ(Identity::Of(there, 5000).port, 5000) << "the owner's choice";
    // No port is given here, so 5000 must have been stored by the call before.
    EXPECT_EQ(Identity::Of(there).port, 5000);
}

TEST(Identity, SurvivesAWrongByte) {
    const TemporaryFolder folder;
    const Identity made = Identity::Of(folder);
    const fs::path file = folder / "server.db";
    fs::copy_file(file, folder / "server.db.good");
    std::ifstream stream(file, std::ios::binary);
    const std::string sound(std::istreambuf_iterator<char>(stream), {});
    for (const char* near : {"BEGIN PRIVATE", "BEGIN CERT"}) {
        std::string damaged = sound;
        // The header line ends 23 characters after the start of either marker, so 60 lies in the
        // first line of encoded text.
        damaged[damaged.find(near) + 60] ^= 1;
        std::ofstream(file, std::ios::binary) << damaged;
        EXPECT_TRUE(Store::RestoreDamaged(file)) << near;
        EXPECT_EQ(Identity::Of(folder).certificate.key, made.certificate.key);
    }
}

// Older servers kept their key beside the database, and so does an owner who has an ordinary certificate.
TEST(Identity, TakesInAKeyThatLiesBesideTheDatabase) {
    const TemporaryFolder folder;
    const auto put = [&](const Certificate& certificate) {
        std::ofstream(folder / "server.key") << certificate.key;
        std::ofstream(folder / "server.crt") << certificate.chain;
    };
    const Certificate old = Certificate::Make(), bought = Certificate::Make();
    put(old);
    EXPECT_EQ(Identity::Of(folder).certificate.Pin(), old.Pin());
    EXPECT_FALSE(fs::exists(folder / "server.key"));
    const Identity kept = Identity::Of(folder);
    EXPECT_EQ(kept.certificate.Pin(), old.Pin());
    EXPECT_EQ(kept.port, 47900) << "where its friends look for it";

    put({old.key, bought.chain});
    // The refusal must leave the files where they are, while a pair that fits is taken in and its
    // key file removed.
    EXPECT_ANY_THROW(Identity::Of(folder)) << "they don't belong together";
    EXPECT_TRUE(fs::exists(folder / "server.key"));
    put(bought);
    EXPECT_EQ(Identity::Of(folder).certificate.Pin(), bought.Pin());
    EXPECT_EQ(Identity::Of(folder).port, 47900);
}
