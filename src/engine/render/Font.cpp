/*
 * Chooses the font face for a character: the main one, then that of the chosen Asian language,
 * then whatever the system finds for this character, and the main one again if none has it. Font
 * passes its calls to one FontSet, which finds files through fontconfig and opens them as they are
 * needed. The named families are searched for in the background, and For waits if the result isn't
 * there yet.
 */
#include "engine/render/Font.h"

#include "engine/render/FontFace.h"

#include <array>
#include <fontconfig/fontconfig.h>
#include <future>
#include <map>
#include <stdexcept>

namespace {

constexpr float kFatness = 0.025f;  // on each side of a stroke

struct Asian {
    std::string_view language;
    const char* family;
};
// The order matters: SetLanguage picks the third for plain "zh", and the first serves when no
// language matches.
constexpr std::array<Asian, 4> kAsian{{{"ja", "Noto Sans CJK JP"},
                                       {"ko", "Noto Sans CJK KR"},
                                       {"zh-Hans", "Noto Sans CJK SC"},
                                       {"zh-Hant", "Noto Sans CJK TC"}}};

// Marks that Latin scripts share with Chinese and Japanese, where they are as wide as a character.
bool IsSharedMark(char32_t c) { return std::u32string_view(U"“”‘’…—").find(c) != std::u32string_view::npos; }

// The best font for a family name, and for a character if one is given.
FontFile Find(const char* family, char32_t character = 0) {
    FcPattern* wanted = FcPatternCreate();
    FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(family));
    FcPatternAddInteger(wanted, FC_WEIGHT, FC_WEIGHT_BOLD);
    FcPatternAddBool(wanted, FC_SCALABLE, FcTrue);
    // fontconfig returns the nearest match, which may still lack the character. That is why For
    // asks the opened face again.
    if (character) {
        FcCharSet* characters = FcCharSetCreate();
        FcCharSetAddChar(characters, character);
        FcPatternAddCharSet(wanted, FC_CHARSET, characters);
        FcCharSetDestroy(characters);
    }
    // FcFontMatch expects both substitutions to have been made on the pattern.
    FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
    FcDefaultSubstitute(wanted);
    FcResult result;
    FcPattern* found = FcFontMatch(nullptr, wanted, &result);
    FontFile file;
    FcChar8* path = nullptr;
    // The path belongs to the pattern found, so it is copied before that is destroyed.
    if (found && FcPatternGetString(found, FC_FILE, 0, &path) == FcResultMatch) {
        file.path = reinterpret_cast<const char*>(path);
        FcPatternGetInteger(found, FC_INDEX, 0, &file.index);
        file.index &= 0xFFFF;  // above it stand the named looks of variable fonts
    }
    if (found) FcPatternDestroy(found);
    FcPatternDestroy(wanted);
    // When thrown in a background search, this comes out of `get()` in For.
    if (file.path.empty()) throw std::runtime_error("this system has no font");
    return file;
}

class FontSet {
public:
    FontSet() { Search(_main, "Comfortaa"); }

    void SetLanguage(std::string_view language) {
        _asian = 0;
        for (std::size_t i = 0; i < kAsian.size(); ++i) {
            if (language.starts_with(kAsian[i].language)) _asian = i;
        }
        // Plain "zh" is shorter than "zh-Hans" and so matches no entry in the loop.
        if (language == "zh") _asian = 2;
        if (!language.empty()) Search(_asians[_asian], kAsian[_asian].family);
        _hasWideMarks = language.starts_with("zh") || language.starts_with("ja");
    }

    const FontFace& For(char32_t character) {
        const FontFace& main = Open(_main.get(), kFatness);
        // Spaces and control characters stay with the main face. In Chinese and Japanese the
        // shared marks go on to the Asian face although the main one may have them.
        if (character <= ' ' || (main.Has(character) && !(_hasWideMarks && IsSharedMark(character)))) return main;
        // Does nothing if SetLanguage has already started this search.
        Search(_asians[_asian], kAsian[_asian].family);
        const FontFace& asian = Open(_asians[_asian].get(), 0);
        if (asian.Has(character)) return asian;
        // Remembers the file for each such character, since this search runs while the caller
        // waits.
        const auto [rare, isNew] = _rare.try_emplace(character);
        if (isNew) rare->second = Find("sans-serif", character);
        const FontFace& other = Open(rare->second, 0);
        return other.Has(character) ? other : main;
    }

private:
    using Found = std::shared_future<FontFile>;

    // Looks for a font in the background, once. That takes a while, and most languages need no Asian one.
    static void Search(Found& found, const char* family) {
        if (!found.valid()) found = std::async(std::launch::async, [family] { return Find(family); }).share();
    }
    const FontFace& Open(const FontFile& file, float fatness) {
        // Characters that lead to the same file share a face, and its fatness is that of the first
        // opening. Faces are never closed while the set lives, so references to them stay valid;
        // GlyphCache even uses their addresses as keys.
        std::unique_ptr<FontFace>& face = _faces[{file.path, file.index}];
        if (!face) face = std::make_unique<FontFace>(file, fatness);
        return *face;
    }

    Found _main;
    std::array<Found, kAsian.size()> _asians;
    std::size_t _asian = 0;
    bool _hasWideMarks = false;
    std::map<char32_t, FontFile> _rare;
    std::map<std::pair<std::string, int>, std::unique_ptr<FontFace>> _faces;
};

FontSet& Set() {
    static FontSet set;
    return set;
}

}  // namespace

// The set is made on first use, and its constructor starts the search for the main font.
void Font::Prepare() { Set(); }
void Font::SetLanguage(std::string_view language) { Set().SetLanguage(language); }
const FontFace& Font::For(char32_t character) { return Set().For(character); }
