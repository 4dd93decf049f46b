#include "engine/resources/Resources.h"

#include "engine/render/SoftwareMemory.h"

std::shared_ptr<ContentPack> Resources::pack_;
std::unique_ptr<TextureLoader> Resources::textures_;

std::string Resources::Open(const std::filesystem::path& path) {
    std::string why;
    pack_ = ContentPack::Open(path, textures(), why);
    return why;
}

void Resources::Close() {
    pack_.reset();
    textures_.reset();
}

std::shared_ptr<const Sprite> Resources::GetSprite(std::string_view path) {
    return pack_ ? pack_->GetSprite(path) : nullptr;
}
std::optional<Picture> Resources::GetPicture(std::string_view path) {
    return pack_ ? Picture::Decode(pack_->archive().Read("sprites/" + std::string(path) + ".webp")) : std::nullopt;
}
std::optional<std::string> Resources::GetText(std::string_view path) {
    return pack_ ? pack_->GetText(path) : std::nullopt;
}
std::vector<std::byte> Resources::GetSound(std::string_view path) {
    return pack_ ? pack_->GetSound(path) : std::vector<std::byte>();
}

std::vector<std::string> Resources::List(std::string_view folder) {
    std::vector<std::string> names;
    if (pack_) names = pack_->archive().List("texts/" + std::string(folder));
    for (auto& name : names) name.erase(0, 6);
    return names;
}

void Resources::ReleaseUnused() {
    if (pack_) pack_->ReleaseUnused();
    SoftwareMemory::ReturnFree();
}

TextureLoader& Resources::textures() {
    if (!textures_) textures_ = std::make_unique<TextureLoader>();
    return *textures_;
}
