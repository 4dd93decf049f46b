#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/TextureLoader.h"
#include "engine/resources/ContentPack.h"

// What is built into the game, found by path: pictures, sounds, texts and templates. Nothing is found before Open.
class Resources {
public:
    // A folder or a zip archive. Answers why it failed, or "".
    static std::string Open(const std::filesystem::path& path);
    static void Close();

    static std::shared_ptr<const Sprite> GetSprite(std::string_view path);
    // The picture itself, for who shows it outside of the game.
    static std::optional<Picture> GetPicture(std::string_view path);
    static std::optional<std::string> GetText(std::string_view path);
    static std::vector<std::byte> GetSound(std::string_view path);
    // Paths of all texts and templates below a folder, sorted.
    static std::vector<std::string> List(std::string_view folder);
    static void ReleaseUnused();

    // Loads the pictures of all packs.
    static TextureLoader& textures();

private:
    static std::shared_ptr<ContentPack> _pack;
    static std::unique_ptr<TextureLoader> _textures;
};
