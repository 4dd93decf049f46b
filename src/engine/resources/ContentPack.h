#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/render/Sprite.h"
#include "engine/resources/Archive.h"

class TextureLoader;
struct JsonCell;

// A pack of pictures, sounds and texts. Inside: sprites.json and sprites/NAME.webp, sounds/NAME.ogg, texts/NAME.
class ContentPack {
public:
    // Null when the file is missing or broken; `why` then tells.
    static std::shared_ptr<ContentPack> Open(const std::filesystem::path& path, TextureLoader& textures,
                                             std::string& why);

    // The same picture for every asker. Its size is known at once, its pixels come in a later frame. Null for none.
    std::shared_ptr<const Sprite> GetSprite(std::string_view name);
    std::optional<std::string> GetText(std::string_view name) const;
    // The encoded bytes, empty for none.
    std::vector<std::byte> GetSound(std::string_view name) const;
    const Archive& archive() const { return *_archive; }
    const std::filesystem::path& path() const { return _path; }

    // Forgets pictures that nobody shows any more.
    void ReleaseUnused();

private:
    struct Entry {
        glm::ivec2 size{0};
        Sprite::Options options;
        std::string file;       // the sprite whose picture this one shows, too; "" for its own
        std::string over;       // the sprite that it only replaces a part of, or ""
        glm::ivec2 at{0, 0};    // the part's upper left corner
        std::shared_ptr<const Sprite> sprite;

        void Set(const JsonCell& cell);
        // The sprite whose picture this one needs, or "".
        const std::string& Needed() const { return file.empty() ? over : file; }
    };

    explicit ContentPack(TextureLoader& textures) : _textures(textures) {}
    void ReadIndex();
    void CheckReferences() const;
    PictureSource SourceOf(const std::string& name) const;

    TextureLoader& _textures;
    std::filesystem::path _path;
    std::shared_ptr<Archive> _archive;
    std::unordered_map<std::string, Entry> _sprites;
};
