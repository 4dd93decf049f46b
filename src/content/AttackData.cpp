/*
 * Reads an attack's effects from text and fetches its name and description in the current
 * language. SetUpEffectDatas cuts the text into groups and hands each to Read, which takes it
 * apart into keys and values. A value that can't be read keeps its default, and the failure is
 * passed up as false without stopping the rest.
 */
#include "content/AttackData.h"

#include "content/text/LocalizationDefs.h"
#include "engine/core/EnumName.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"

namespace {

// Stores a value if there is one.
template <class T>
bool Take(const std::optional<T>& read, T& into) {
    if (read) into = *read;
    return read.has_value();
}

}  // namespace

bool AttackEffectData::Read(std::string_view text) {
    bool isReadable = true;
    for (const auto piece : Split(text, ", ")) {
        auto parts = Split(piece, ":");
        std::erase(parts, "");
        // A key without a value is skipped and doesn't count as unreadable; nor does an unknown
        // key.
        if (parts.size() < 2) continue;
        const auto key = parts[0];
        const auto value = parts[1];
        // The &= still calls Take after an earlier failure, so one bad value doesn't keep the
        // later ones from being stored.
        if (key == "Type") isReadable &= Take(FromName<eAttackEffectType>(value), type);
        if (key == "ToSelf") isReadable &= Take(ParseBool(value), toSelf);
        if (key == "Power") isReadable &= Take(ParseNumber<float>(value), power);
        if (key == "Percent") isReadable &= Take(ParseNumber<float>(value), percent);
        if (key == "Stat") stat = value;
        // An accuracy that can't be read keeps what was read of it.
        if (key == "Accuracy" && Take(ParseNumber<float>(value), accuracy) && parts.size() > 2) {
            // "Accuracy:0.9:true" sets both the accuracy and accuracyContinue.
            Take(ParseBool(parts[2]), accuracyContinue);
        }
    }
    return isReadable;
}

void AttackData::Localize() {
    name = LocalizationDefs::GetLocalizedString(eGooglePage::Attack, id, "name");
    description = LocalizationDefs::GetLocalizedString(eGooglePage::Attack, id, "description");
}

bool AttackData::SetUpEffectDatas(std::string_view effectsString) {
    effectDatas.clear();
    bool isReadable = true;
    int hits = 0;
    for (const auto group : Split(effectsString, "},{")) {
        std::string text(group);
        // Splitting at "},{" leaves the outermost braces: "{Type:Hit},{Type:Stat}" comes apart as
        // "{Type:Hit" and "Type:Stat}".
        std::erase_if(text, [](char c) { return c == '{' || c == '}'; });
        if (text.empty()) continue;
        auto& effect = effectDatas.emplace_back();
        isReadable &= effect.Read(text);
        // Only hits on the opponent count, so one of those plus one on the attacker isn't a
        // multi-hit.
        hits += effect.type == eAttackEffectType::Hit && !effect.toSelf;
    }
    isMultiHit = hits > 1;
    return isReadable;
}
