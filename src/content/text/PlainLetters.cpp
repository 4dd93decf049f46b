/*
 * Folds names to plain letters for searching and, for both kinds of Chinese, swaps the letters for
 * codes that sort in dictionary order.
 */
#include "content/text/PlainLetters.h"

#include <iconv.h>

#include <clocale>
#include <cstdlib>
#include <cwctype>

#include "content/text/LocalizationDefs.h"

static wchar_t Plain(wchar_t letter) {
    // Paired by position with kPlain, so a letter added to one needs its partner at the same place
    // in the other.
    static constexpr std::wstring_view kAccented = L"àáâãäåçèéêëìíîïñòóôõöùúûüýÿё";
    static constexpr std::wstring_view kPlain = L"aaaaaaceeeeiiiinooooouuuuyyе";
    // Katakana and hiragana lie in the same order, a fixed distance apart.
    if (letter >= L'ァ' && letter <= L'ヶ') return letter - (L'ァ' - L'ぁ');
    const std::size_t place = kAccented.find(letter);
    return place == std::wstring_view::npos ? letter : kPlain[place];
}

std::wstring PlainLetters(const std::string& utf8) {
    static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    const locale_t before = uselocale(letters);
    // A character takes at least one byte, so this is room enough.
    std::wstring text(utf8.size(), L'\0');
    const std::size_t length = std::mbstowcs(text.data(), utf8.c_str(), text.size());
    // Malformed UTF-8 gives an empty text.
    text.resize(length == std::size_t(-1) ? 0 : length);
    for (wchar_t& letter : text) letter = Plain(static_cast<wchar_t>(std::towlower(static_cast<wint_t>(letter))));
    uselocale(before);
    return text;
}

std::wstring PlaceInList(const std::string& name) {
    std::wstring letters = PlainLetters(name);
    // These character sets are in the order of dictionaries: by sound in China, by strokes in Taiwan.
    const eLanguage language = LocalizationDefs::GetCurrentLanguage();
    const char* dictionary = language == eLanguage::ZH_CN ? "GB18030" : language == eLanguage::ZH_TW ? "BIG5" : nullptr;
    const iconv_t order = dictionary ? iconv_open(dictionary, "WCHAR_T") : iconv_t(-1);
    if (order == iconv_t(-1)) return letters;
    for (wchar_t& letter : letters) {
        unsigned char place[4] = {};
        char *from = reinterpret_cast<char*>(&letter), *to = reinterpret_cast<char*>(place);
        std::size_t left = sizeof letter, room = sizeof place;
        // Two bytes become one number, 0xB0 0xA1 giving 0xB0A1. A single byte such as 0x61 gives
        // 0x6100, thanks to the zeroed place. A letter that can't be converted stays as it is.
        if (iconv(order, &from, &left, &to, &room) == 0) letter = place[0] << 8 | place[1];
    }
    iconv_close(order);
    return letters;
}
