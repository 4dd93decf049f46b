/*
 * Looks up a species' texts by its id at each call instead of storing them, and formats its
 * number.
 */
#include "content/Species.h"

#include "content/text/LocalizationDefs.h"
#include "engine/core/Format.h"

static std::optional<std::string> Text(const std::string& id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, id, column);
}

std::optional<std::string> Species::Name() const { return Text(id, "name"); }
std::optional<std::string> Species::Characteristic() const { return Text(id, "characteristic"); }
std::optional<std::string> Species::Description() const { return Text(id, "description"); }

std::string Species::NumberText() const {
    const std::string digits = std::to_string(number);
    // Pads to three digits: 7 gets two zeros. The size is unsigned, so without the check 1234
    // would make 3 - 4 a huge count.
    return "#" + std::string(digits.size() < 3 ? 3 - digits.size() : 0, '0') + digits;
}
