#include "content/text/PlainLetters.h"

#include <clocale>
#include <cstdlib>
#include <cwctype>

static wchar_t Plain(wchar_t letter) {
    static constexpr std::wstring_view kAccented = L"àáâãäåçèéêëìíîïñòóôõöùúûüýÿё";
    static constexpr std::wstring_view kPlain = L"aaaaaaceeeeiiiinooooouuuuyyе";
    if (letter >= L'ァ' && letter <= L'ヶ') return letter - (L'ァ' - L'ぁ');
    const std::size_t place = kAccented.find(letter);
    return place == std::wstring_view::npos ? letter : kPlain[place];
}

std::wstring PlainLetters(const std::string& utf8) {
    static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    const locale_t before = uselocale(letters);
    std::wstring text(utf8.size(), L'\0');
    const std::size_t length = std::mbstowcs(text.data(), utf8.c_str(), text.size());
    text.resize(length == std::size_t(-1) ? 0 : length);
    for (wchar_t& letter : text) letter = Plain(static_cast<wchar_t>(std::towlower(static_cast<wint_t>(letter))));
    uselocale(before);
    return text;
}
