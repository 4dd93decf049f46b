/*
 * Keeps one open pack and the texture loader behind static functions; lookups answer with nothing
 * while no pack is open.
 */
#include "engine/resources/Resources.h"

#include "engine/render/SoftwareMemory.h"

std::shared_ptr<ContentPack> Resources::_pack;
std::unique_ptr<TextureLoader> Resources::_textures;

std::string Resources::Open(const std::filesystem::path& path) {
    std::string why;
    // A failed Open leaves no pack, not the former one.
    _pack = ContentPack::Open(path, textures(), why);
    return why;
}

void Resources::Close() {
    // The pack holds a reference to the loader, so it goes first.
    _pack.reset();
    _textures.reset();
}

std::shared_ptr<const Sprite> Resources::GetSprite(std::string_view path) {
    return _pack ? _pack->GetSprite(path) : nullptr;
}
// Reads the file of that very name, without following `file` or `over` of its entry.
std::optional<Picture> Resources::GetPicture(std::string_view path) {
    return _pack ? Picture::Decode(_pack->archive().Read("sprites/" + std::string(path) + ".webp")) : std::nullopt;
}
std::optional<std::string> Resources::GetText(std::string_view path) {
    return _pack ? _pack->GetText(path) : std::nullopt;
}
std::vector<std::byte> Resources::GetSound(std::string_view path) {
    return _pack ? _pack->GetSound(path) : std::vector<std::byte>();
}

std::vector<std::string> Resources::List(std::string_view folder) {
    std::vector<std::string> names;
    if (_pack) names = _pack->archive().List("texts/" + std::string(folder));
    // Cuts off "texts/", six letters: texts/menu/a becomes menu/a.
    for (auto& name : names) name.erase(0, 6);
    return names;
}

void Resources::ReleaseUnused() {
    if (_pack) _pack->ReleaseUnused();
    SoftwareMemory::ReturnFree();
}

TextureLoader& Resources::textures() {
    // Made at first use, and again after Close.
    if (!_textures) _textures = std::make_unique<TextureLoader>();
    return *_textures;
}
