/*
 * Settles a server's certificate and port and stores them again on each successful call. What the
 * database holds is read first, key files in the folder then replace the certificate, and a chosen
 * port replaces the port. A failure before the commit throws, with the key files still in place.
 */
#include "server/core/Identity.h"

#include <fstream>

#include "server/store/Store.h"

static constexpr unsigned short kFormerPort = 47900;  // of servers that kept their key beside the database

static std::string TextIn(const std::filesystem::path& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path.string() + " can't be read");
    return {std::istreambuf_iterator<char>(file), {}};
}

static bool IsUsable(const std::function<void()>& use) try {
    use();
    return true;
} catch (const std::exception&) {
    return false;
}

Identity Identity::Of(const std::filesystem::path& folder, std::optional<unsigned short> chosenPort) {
    SQLite::Database database = Store::Open(folder / "server.db");
    Soundness::AddIdentity(database);
    std::optional<Identity> identity;
    SQLite::Statement stored(database, "select key, certificate, port from identity");
    if (stored.executeStep())
        identity = {{stored.getColumn(0), stored.getColumn(1)}, static_cast<unsigned short>(stored.getColumn(2).getInt())};
    // Ends the read before the same table is emptied below.
    stored.reset();

    const std::filesystem::path key = folder / "server.key", chain = folder / "server.crt";
    const bool isGiven = std::filesystem::exists(key);
    // With key files but no stored row the certificate stays empty until the next block fills it,
    // and the port is 47900; with neither, a new certificate is made and the port is 24790.
    if (!identity) identity = {isGiven ? Certificate() : Certificate::Make(), isGiven ? kFormerPort : kUsualPort};
    if (isGiven) {
        identity->certificate = {TextIn(key), TextIn(chain)};
        // Nothing takes its place that can't be used.
        if (!IsUsable([&] { identity->certificate.Pin(); })) throw std::runtime_error(chain.string() + " holds no certificate");
        if (!IsUsable([&] { identity->certificate.Context(); }))
            throw std::runtime_error(key.string() + " doesn't hold the key of " + chain.string());
    }
    if (chosenPort) identity->port = *chosenPort;

    // An exception between delete and insert rolls back to the old row.
    SQLite::Transaction whole(database);
    database.exec("delete from identity");
    SQLite::Statement put(database, "insert into identity(key, certificate, port) values(?, ?, ?)");
    put.bind(1, identity->certificate.key);
    put.bind(2, identity->certificate.chain);
    put.bind(3, identity->port);
    put.exec();
    Soundness::SealIdentity(database);
    whole.commit();
    if (isGiven) {  // or they would come back over another database that is put here
        // Not before the commit, as the files may be the sole copy until then. If the process
        // stops here, the next start takes them in again.
        std::filesystem::remove(key);
        std::filesystem::remove(chain);
    }
    return *identity;
}
