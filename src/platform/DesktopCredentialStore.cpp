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

// One that hangs would hold up every question for half a minute.
bool IsStoreAwake() {
    static constexpr int kPatience = 5'000;  // milliseconds: it may have to start first
    const Shared<GDBusConnection> bus(g_bus_get_sync(G_BUS_TYPE_SESSION, nullptr, nullptr));
    if (!bus) return false;
    g_dbus_connection_set_exit_on_close(bus.get(), false);
    GError* error = nullptr;
    GVariant* const answer = g_dbus_connection_call_sync(
        bus.get(), "org.freedesktop.secrets", "/org/freedesktop/secrets", "org.freedesktop.DBus.Peer", "Ping", nullptr,
        nullptr, G_DBUS_CALL_FLAGS_NONE, kPatience, nullptr, &error);
    if (answer) g_variant_unref(answer);
    return Succeeded(error);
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

DesktopCredentialStore::Answer DesktopCredentialStore::Search(const std::string& name, int how) {
    const std::unique_ptr<GHashTable, Freed<g_hash_table_unref>> wanted(
        secret_attributes_build(&kWanted, kAttribute.name, name.c_str(), nullptr));
    GError* error = nullptr;
    const auto flags = static_cast<SecretSearchFlags>(how | SECRET_SEARCH_LOAD_SECRETS);
    GList* const items = secret_service_search_sync(nullptr, &kWanted, wanted.get(), flags, nullptr, &error);
    Answer answer{Succeeded(error) ? eFound::NOTHING : eFound::NO_ANSWER, {}};
    if (items) {
        const std::unique_ptr<SecretValue, Freed<secret_value_unref>> value(
            secret_item_get_secret(static_cast<SecretItem*>(items->data)));
        const char* text = value ? secret_value_get_text(value.get()) : nullptr;
        answer.found = text ? eFound::SECRET : eFound::LOCKED;
        if (text) answer.secret = text;
    }
    g_list_free_full(items, g_object_unref);
    return answer;
}

DesktopCredentialStore::Answer DesktopCredentialStore::Look(const std::string& name) {
    const Answer answer = Search(name, SECRET_SEARCH_NONE);
    return answer.found == eFound::NOTHING && !IsPlaceOpen() ? Answer{eFound::LOCKED, {}} : answer;
}

// A locked store would ask for its password first.
DesktopCredentialStore::Answer DesktopCredentialStore::Hand(const std::string& name, const std::string& secret) {
    if (!IsPlaceOpen()) return {eFound::LOCKED, {}};
    GError* error = nullptr;
    secret_password_store_sync(&kStored, SECRET_COLLECTION_DEFAULT, "Glimora", secret.c_str(), nullptr, &error,
                               kAttribute.name, name.c_str(), nullptr);
    return Succeeded(error) ? Answer{eFound::SECRET, secret} : Answer{eFound::NO_ANSWER, {}};
}

// Nobody may wait for the thread: it ends when the store has answered, or with the game.
void DesktopCredentialStore::Ask(std::function<Answer()> question) {
    std::packaged_task<Answer()> task([before = _answer, question = std::move(question)] {
        if (before.valid()) before.wait();
        return IsStoreAwake() ? question() : Answer{eFound::NO_ANSWER, {}};
    });
    _answer = task.get_future().share();
    std::thread(std::move(task)).detach();
}

// The file is newer than what the store has: it is there only if the store didn't take the secret.
std::optional<std::string> DesktopCredentialStore::Load() {
    if (_known) return _known;
    if (const auto kept = ReadFileOrCopy(_file); kept && !kept->empty()) {
        Store(*kept);
        return _known;
    }
    if (!_answer.valid()) Ask([name = _name] { return Look(name); });
    if (HasAnswered(kMoment)) _known = _answer.get().secret;
    return _known;
}

bool DesktopCredentialStore::IsLocked() const {
    return !_known && _answer.valid() && (IsAsking() || _answer.get().found != eFound::NOTHING);
}

void DesktopCredentialStore::Unlock() {
    Ask([name = _name] {
        secret_service_disconnect();  // another may run by now, which doesn't know the old connection
        const Answer answer = Search(name, SECRET_SEARCH_UNLOCK);
        if (answer.found == eFound::NO_ANSWER) return answer;
        if (const auto place = answer.found == eFound::NOTHING ? PlaceForNew() : nullptr) {
            GList only{place.get(), nullptr, nullptr};
            secret_service_unlock_sync(nullptr, &only, nullptr, nullptr, nullptr);
        }
        return Look(name);
    });
}

// The store may take it later, too: then the file goes with the next start.
void DesktopCredentialStore::Store(const std::string& secret) {
    if (_known == secret) return;
    _known = secret;
    Ask([name = _name, secret] { return Hand(name, secret); });
    if (HasAnswered(kMoment) && _answer.get().found == eFound::SECRET) RemoveWithCopy(_file);
    else if (!ReplaceWithCopy(_file, secret)) Log::Info("You stay signed in only until the game ends");
}

void DesktopCredentialStore::Remove() {
    _known.reset();
    Ask([name = _name] {
        GError* error = nullptr;
        secret_password_clear_sync(&kWanted, nullptr, &error, kAttribute.name, name.c_str(), nullptr);
        Succeeded(error);
        return Answer{eFound::NOTHING, {}};
    });
    HasAnswered(kMoment);
    RemoveWithCopy(_file);
}
