/*
 * Reads sprites.json into one Entry per sprite and makes the sprites when they are asked for. Open
 * fills and checks the index before anyone gets the pack, and GetSprite and SourceOf rely on that:
 * they follow `file` and `over` from entry to entry with no guard of their own against circles. A
 * sprite gets a PictureSource, a function that decodes its picture later, so opening a pack
 * decodes nothing. The map keeps a sprite once made until ReleaseUnused finds no other owner.
 */
#include "engine/resources/ContentPack.h"

#include "engine/render/TextureLoader.h"
#include "engine/resources/JsonTable.h"

#include <cmath>
#include <glm/vector_relational.hpp>

static constexpr float kLargestPicture = 8192;  // pixels from side to side
static constexpr int kLongestChain = 4;         // of sprites that share pictures

std::shared_ptr<ContentPack> ContentPack::Open(const std::filesystem::path& path, TextureLoader& textures,
                                               std::string& why) {
    std::shared_ptr<ContentPack> pack(new ContentPack(textures));
    pack->_path = path;
    pack->_archive = Archive::Open(path);
    if (!pack->_archive) {
        why = "no content pack at " + path.filename().string();
        return nullptr;
    }
    try {
        pack->ReadIndex();
        pack->CheckReferences();
        return pack;
    } catch (const std::exception& error) {
        why = std::string("the pack's list of pictures can't be used: ") + error.what();
        return nullptr;
    }
}

void ContentPack::ReadIndex() {
    const auto text = _archive->ReadText("sprites.json");
    // A pack may do without pictures; its texts and sounds can still be read.
    if (!text) return;
    Entry* entry = nullptr;
    std::string name;
    const std::string error = ReadJsonTable(*text, [&](const JsonCell& cell) {
        // Cells of an entry follow one another, so it is looked up once for the whole run. The
        // pointer stays good while the map grows, as an unordered_map doesn't move its elements.
        if (!entry || name != cell.entry) entry = &_sprites[name = cell.entry];
        entry->Set(cell);
    });
    if (!error.empty()) throw std::runtime_error(error);
}

// Whoever follows a picture from one sprite to the next must come to an end.
void ContentPack::CheckReferences() const {
    for (const auto& [name, sprite] : _sprites) {
        if (glm::any(glm::lessThan(sprite.size, glm::ivec2(1)))) throw std::runtime_error(name + " has no size");
        const Entry* entry = &sprite;
        for (int steps = 0; !entry->Needed().empty(); ++steps) {
            const auto next = _sprites.find(entry->Needed());
            if (next == _sprites.end()) throw std::runtime_error(name + " needs a picture that isn't there");
            // Four steps are allowed and a fifth is refused, so a circle ends here as well.
            if (steps == kLongestChain) throw std::runtime_error(name + " leads from picture to picture");
            entry = &next->second;
        }
    }
}

static int Pixels(const JsonCell& cell) {
    // Checked before the cast, which is undefined for a float beyond the range of int. Negative
    // numbers pass; as a size, CheckReferences refuses them later.
    if (std::abs(cell.number) > kLargestPicture) throw std::runtime_error(std::string(cell.entry) + " is too large");
    return static_cast<int>(cell.number);
}

void ContentPack::Entry::Set(const JsonCell& cell) {
    Border& border = options.border;
    // This is the order in the list: [1, 2, 3, 4] means left 1, bottom 2, right 3, top 4. Unknown
    // fields and surplus numbers match no branch below and are ignored.
    float* const borders[] = {&border.left, &border.bottom, &border.right, &border.top};
    const int place = static_cast<int>(cell.index);
    if (cell.field == "file") file = cell.text;
    else if (cell.field == "over") over = cell.text;
    else if (cell.field == "ppu") options.pixelsPerUnit = cell.number;
    else if (cell.field == "border" && place < 4) *borders[place] = cell.number;
    else if (cell.field == "pivot" && place < 2) options.pivot[place] = cell.number;
    else if (cell.field == "size" && place < 2) size[place] = Pixels(cell);
    else if (cell.field == "at" && place < 2) at[place] = Pixels(cell);
}

PictureSource ContentPack::SourceOf(const std::string& name) const {
    const auto found = _sprites.find(name);
    if (found == _sprites.end()) return [] { return std::optional<Picture>(); };
    const Entry& entry = found->second;
    if (!entry.file.empty()) return SourceOf(entry.file);
    // Holds the archive rather than the pack, so it can still run after the pack is gone.
    const PictureSource own = [archive = _archive, path = "sprites/" + name + ".webp"] {
        return Picture::Decode(archive->Read(path));
    };
    if (entry.over.empty()) return own;
    return [own, whole = SourceOf(entry.over), at = entry.at] {
        auto picture = whole();
        const auto part = own();
        // Without the part, the whole picture is returned unchanged; without the whole there is
        // none.
        if (picture && part) picture->Replace(*part, at);
        return picture;
    };
}

std::shared_ptr<const Sprite> ContentPack::GetSprite(std::string_view name) {
    const auto found = _sprites.find(std::string(name));
    if (found == _sprites.end()) return nullptr;
    Entry& entry = found->second;
    if (!entry.sprite) {
        Sprite::Options options = entry.options;
        options.source = SourceOf(found->first);
        // A sprite with a `file` takes the texture of that one, so the picture is loaded once for
        // both.
        const auto same = GetSprite(entry.file);
        auto texture = same ? same->texture() : _textures.Load(options.source, entry.size);
        entry.sprite = std::make_shared<Sprite>(std::move(texture), std::move(options));
    }
    return entry.sprite;
}

std::optional<std::string> ContentPack::GetText(std::string_view name) const {
    return _archive->ReadText("texts/" + std::string(name));
}

std::vector<std::byte> ContentPack::GetSound(std::string_view name) const {
    return _archive->Read("sounds/" + std::string(name) + ".ogg");
}

void ContentPack::ReleaseUnused() {
    for (auto& [name, entry] : _sprites) {
        // A count of 1 is the map's own pointer; the next GetSprite makes the sprite anew.
        if (entry.sprite.use_count() == 1) entry.sprite.reset();
    }
}
