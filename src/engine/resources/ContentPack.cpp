#include "engine/resources/ContentPack.h"

#include <nlohmann/json.hpp>

#include "engine/render/TextureLoader.h"

std::shared_ptr<ContentPack> ContentPack::Open(const std::filesystem::path& path, TextureLoader& textures,
                                               std::string& why) {
    std::shared_ptr<ContentPack> pack(new ContentPack(textures));
    pack->archive_ = Archive::Open(path);
    if (!pack->archive_) {
        why = "no content pack at " + path.filename().string();
        return nullptr;
    }
    return pack->ReadIndex(why) ? pack : nullptr;
}

bool ContentPack::ReadIndex(std::string& why) {
    const auto text = archive_->ReadText("sprites.json");
    if (!text) return true;
    try {
        const auto index = nlohmann::json::parse(*text);
        for (const auto& [name, sprite] : index.items()) {
            const auto& size = sprite.at("size");
            const auto& border = sprite.at("border");
            const auto& pivot = sprite.at("pivot");
            Entry entry{.size = {size.at(0).get<int>(), size.at(1).get<int>()}};
            entry.options.border = {border.at(0), border.at(1), border.at(2), border.at(3)};
            entry.options.pivot = {pivot.at(0).get<float>(), pivot.at(1).get<float>()};
            entry.options.pixelsPerUnit = sprite.at("ppu");
            entry.file = sprite.value("file", "");
            entry.over = sprite.value("over", "");
            if (!entry.over.empty()) entry.at = {sprite.at("at").at(0).get<int>(), sprite.at("at").at(1).get<int>()};
            sprites_.emplace(name, std::move(entry));
        }
    } catch (const nlohmann::json::exception& error) {
        why = std::string("the pack's list of pictures can't be read: ") + error.what();
        return false;
    }
    return true;
}

PictureSource ContentPack::SourceOf(const std::string& name) const {
    const auto found = sprites_.find(name);
    if (found == sprites_.end()) return [] { return std::optional<Picture>(); };
    const Entry& entry = found->second;
    if (!entry.file.empty()) return SourceOf(entry.file);
    const PictureSource own = [archive = archive_, path = "sprites/" + name + ".webp"] {
        return Picture::Decode(archive->Read(path));
    };
    if (entry.over.empty()) return own;
    return [own, whole = SourceOf(entry.over), at = entry.at] {
        auto picture = whole();
        const auto part = own();
        if (picture && part) picture->Replace(*part, at);
        return picture;
    };
}

std::shared_ptr<const Sprite> ContentPack::GetSprite(std::string_view name) {
    const auto found = sprites_.find(std::string(name));
    if (found == sprites_.end()) return nullptr;
    Entry& entry = found->second;
    if (!entry.sprite) {
        Sprite::Options options = entry.options;
        options.source = SourceOf(found->first);
        const auto same = GetSprite(entry.file);
        auto texture = same ? same->texture() : textures_.Load(options.source, entry.size);
        entry.sprite = std::make_shared<Sprite>(std::move(texture), std::move(options));
    }
    return entry.sprite;
}

std::optional<std::string> ContentPack::GetText(std::string_view name) const {
    return archive_->ReadText("texts/" + std::string(name));
}

std::vector<std::byte> ContentPack::GetSound(std::string_view name) const {
    return archive_->Read("sounds/" + std::string(name) + ".ogg");
}

void ContentPack::ReleaseUnused() {
    for (auto& [name, entry] : sprites_) {
        if (entry.sprite.use_count() == 1) entry.sprite.reset();
    }
}
