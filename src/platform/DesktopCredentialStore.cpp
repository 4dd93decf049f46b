#include "platform/DesktopCredentialStore.h"

#include <libsecret/secret.h>

#include "engine/core/Log.h"
#include "platform/FileWriting.h"

namespace {

const SecretSchema kSchema{"org.glimora.Account", SECRET_SCHEMA_NONE, {{"device", SECRET_SCHEMA_ATTRIBUTE_STRING}}};

// Whether the store did as it was told.
bool Succeeded(GError* error) {
    if (error) g_error_free(error);
    return !error;
}

}  // namespace

std::optional<std::string> DesktopCredentialStore::Load() {
    if (known_) return known_;
    GError* error = nullptr;
    if (gchar* secret = secret_password_lookup_sync(&kSchema, nullptr, &error, "device", name_.c_str(), nullptr)) {
        known_ = secret;
        secret_password_free(secret);
    }
    if (!Succeeded(error) || !known_) known_ = ReadFile(file_);
    return known_;
}

void DesktopCredentialStore::Store(const std::string& secret) {
    if (known_ == secret) return;
    known_ = secret;
    GError* error = nullptr;
    secret_password_store_sync(&kSchema, SECRET_COLLECTION_DEFAULT, "Glimora", secret.c_str(), nullptr, &error,
                               "device", name_.c_str(), nullptr);
    std::error_code ignored;
    if (Succeeded(error)) std::filesystem::remove(file_, ignored);
    else if (!ReplaceFile(file_, secret)) Log::Info("You stay signed in only until the game ends");
}

void DesktopCredentialStore::Remove() {
    known_.reset();
    GError* error = nullptr;
    secret_password_clear_sync(&kSchema, nullptr, &error, "device", name_.c_str(), nullptr);
    Succeeded(error);
    std::error_code ignored;
    std::filesystem::remove(file_, ignored);
}
