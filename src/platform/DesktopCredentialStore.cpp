#include "platform/DesktopCredentialStore.h"

#include <libsecret/secret.h>

#include <thread>

#include "engine/core/Log.h"
#include "platform/FileWriting.h"

namespace {

constexpr const char* kKind = "org.glimora.Account";
constexpr SecretSchemaAttribute kAttribute{"device", SECRET_SCHEMA_ATTRIBUTE_STRING};
const SecretSchema kStored{kKind, SECRET_SCHEMA_NONE, {kAttribute}};
// A locked store doesn't say of which kind its entries are: who asks for the kind, too, finds none of them.
const SecretSchema kWanted{kKind, SECRET_SCHEMA_DONT_MATCH_NAME, {kAttribute}};

template <auto free>
struct Freed {
    void operator()(auto* thing) const { free(thing); }
};
template <class T>
using Shared = std::unique_ptr<T, Freed<g_object_unref>>;

// Whether the store did as it was told.
bool Succeeded(GError* error) {
    if (error) g_error_free(error);
    return !error;
}

enum class eFound { SECRET, NOTHING, LOCKED, NO_ANSWER };

eFound Search(const std::string& name, int how, std::optional<std::string>& secret) {
    const std::unique_ptr<GHashTable, Freed<g_hash_table_unref>> wanted(
        secret_attributes_build(&kWanted, kAttribute.name, name.c_str(), nullptr));
    GError* error = nullptr;
    const auto flags = static_cast<SecretSearchFlags>(how | SECRET_SEARCH_LOAD_SECRETS);
    GList* const items = secret_service_search_sync(nullptr, &kWanted, wanted.get(), flags, nullptr, &error);
    eFound found = Succeeded(error) ? eFound::NOTHING : eFound::NO_ANSWER;
    if (items) {
        const std::unique_ptr<SecretValue, Freed<secret_value_unref>> value(
            secret_item_get_secret(static_cast<SecretItem*>(items->data)));
        const char* text = value ? secret_value_get_text(value.get()) : nullptr;
        found = text ? eFound::SECRET : eFound::LOCKED;
        if (text) secret = text;
    }
    g_list_free_full(items, g_object_unref);
    return found;
}

// Where new entries go; nowhere if there is no store, or none that has been set up.
Shared<SecretCollection> PlaceForNew() {
    const Shared<SecretService> service(secret_service_get_sync(SECRET_SERVICE_NONE, nullptr, nullptr));
    if (!service) return {};
    return Shared<SecretCollection>(secret_collection_for_alias_sync(service.get(), SECRET_COLLECTION_DEFAULT,
                                                                     SECRET_COLLECTION_NONE, nullptr, nullptr));
}
// Some stores hide their entries while they are locked, or all of themselves. Then only this tells of it.
bool IsPlaceOpen() {
    const auto place = PlaceForNew();
    return place && !secret_collection_get_locked(place.get());
}

}  // namespace

// The file is newer than what the store has: it is there only if the store didn't take the secret.
std::optional<std::string> DesktopCredentialStore::Load() {
    if (_known) return _known;
    if (const auto kept = ReadFileOrCopy(_file); kept && !kept->empty()) {
        Store(*kept);
        return _known;
    }
    const eFound found = Search(_name, SECRET_SEARCH_NONE, _known);
    _isLocked = !_known && (found != eFound::NOTHING || !IsPlaceOpen());
    return _known;
}

// Nobody may wait for the thread: it ends when the player has answered, or with the game.
void DesktopCredentialStore::Unlock() {
    if (_isUnlocking->exchange(true)) return;
    std::thread([name = _name, isUnlocking = _isUnlocking] {
        secret_service_disconnect();  // another may run by now, which doesn't know the old connection
        std::optional<std::string> secret;
        const eFound found = Search(name, SECRET_SEARCH_UNLOCK, secret);
        if (const auto place = found == eFound::NOTHING ? PlaceForNew() : nullptr) {
            GList only{place.get(), nullptr, nullptr};
            secret_service_unlock_sync(nullptr, &only, nullptr, nullptr, nullptr);
        }
        *isUnlocking = false;
    }).detach();
}

void DesktopCredentialStore::Store(const std::string& secret) {
    if (_known == secret) return;
    _known = secret;
    _isLocked = false;
    if (IsTakenByStore(secret)) RemoveWithCopy(_file);
    else if (!ReplaceWithCopy(_file, secret)) Log::Info("You stay signed in only until the game ends");
}

// A locked store would ask for its password first, and the game would stand still until somebody answers.
bool DesktopCredentialStore::IsTakenByStore(const std::string& secret) const {
    if (!IsPlaceOpen()) return false;
    GError* error = nullptr;
    secret_password_store_sync(&kStored, SECRET_COLLECTION_DEFAULT, "Glimora", secret.c_str(), nullptr, &error,
                               kAttribute.name, _name.c_str(), nullptr);
    return Succeeded(error);
}

void DesktopCredentialStore::Remove() {
    _known.reset();
    GError* error = nullptr;
    secret_password_clear_sync(&kWanted, nullptr, &error, kAttribute.name, _name.c_str(), nullptr);
    Succeeded(error);
    RemoveWithCopy(_file);
}
