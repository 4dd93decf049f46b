#include "platform/DesktopCredentialStore.h"

#include <libsecret/secret.h>

#include <utility>

#include "engine/core/Log.h"

namespace {

const SecretSchema kSchema{"org.glimora.Account", SECRET_SCHEMA_NONE, {{"device", SECRET_SCHEMA_ATTRIBUTE_STRING}}};

void Report(GError* error, bool& isReported) {
    if (!error) return;
    if (!std::exchange(isReported, true)) {
        Log::Info("There is no credential store, so you stay signed in only until the game ends: " +
                  std::string(error->message));
    }
    g_error_free(error);
}

}  // namespace

std::optional<std::string> DesktopCredentialStore::Load() {
    if (known_) return known_;
    GError* error = nullptr;
    if (gchar* secret = secret_password_lookup_sync(&kSchema, nullptr, &error, "device", deviceId_.c_str(), nullptr)) {
        known_ = secret;
        secret_password_free(secret);
    }
    Report(error, isReported_);
    return known_;
}

void DesktopCredentialStore::Store(const std::string& secret) {
    if (known_ == secret) return;
    known_ = secret;
    GError* error = nullptr;
    secret_password_store_sync(&kSchema, SECRET_COLLECTION_DEFAULT, "Glimora", secret.c_str(), nullptr, &error,
                               "device", deviceId_.c_str(), nullptr);
    Report(error, isReported_);
}

void DesktopCredentialStore::Remove() {
    known_.reset();
    GError* error = nullptr;
    secret_password_clear_sync(&kSchema, nullptr, &error, "device", deviceId_.c_str(), nullptr);
    Report(error, isReported_);
}
