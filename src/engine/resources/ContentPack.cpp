#include "engine/resources/ContentPack.h"

#include "engine/render/TextureLoader.h"
#include "engine/resources/JsonTable.h"

std::shared_ptr<ContentPack> ContentPack::Open(const std::filesystem::path& path, TextureLoader& textures,
                                               std::string& why) {
    std::shared_ptr<ContentPack> pack(new ContentPack(textures));
    pack->path_ = path;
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
    Entry* entry = nullptr;
    std::string name;
    const std::string error = ReadJsonTable(*text, [&](const JsonCell& cell) {
        if (!entry || name != cell.entry) entry = &sprites_[name = cell.entry];
        entry->Set(cell);
    });
    if (!error.empty()) why = "the pack's list of pictures can't be read: " + error;
    return error.empty();
}

void ContentPack::Entry::Set(const JsonCell& cell) {
    Border& border = options.border;
    float* const borders[] = {&border.left, &border.bottom, &border.right, &border.top};
    const int place = static_cast<int>(cell.index);
    if (cell.field == "file") file = cell.text;
    else if (cell.field == "over") over = cell.text;
    else if (cell.field == "ppu") options.pixelsPerUnit = cell.number;
    else if (cell.field == "border" && place < 4) *borders[place] = cell.number;
    else if (cell.field == "pivot" && place < 2) options.pivot[place] = cell.number;
    else if (cell.field == "size" && place < 2) size[place] = static_cast<int>(cell.number);
    else if (cell.field == "at" && place < 2) at[place] = static_cast<int>(cell.number);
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
