/*
 * Runs a table through nlohmann's event parser and hands its values on as cells, without building
 * a tree. Reader remembers the entry, the field and the place in a list; a handler that returns
 * false stops the parser, and Fail keeps the reason.
 */
#include "engine/resources/JsonTable.h"

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

namespace {

// What the parser calls while it reads.
struct Reader {
    using Json = nlohmann::json;
    const std::function<void(const JsonCell&)>& see;
    std::string entry{}, field{}, error{};
    // 0 outside of the table, 1 among the entries, 2 among the fields of one.
    int depth = 0;
    std::size_t index = 0;

    bool Show(std::string_view text, double number) {
        // Written as a negation so that NaN fails, too; 1e39 is more than a float holds.
        if (!(std::abs(number) <= std::numeric_limits<float>::max())) return Fail("a number is out of range");
        if (depth == 2) see({entry, field, index++, text, static_cast<float>(number)});
        return depth == 2 || Fail("a value stands outside of the entries");
    }
    bool Fail(std::string why) {
        error = std::move(why);
        return false;
    }

    // Skipped without counting: in [null, 5] the 5 has index 0.
    bool null() { return true; }
    bool boolean(bool value) { return Show({}, value); }
    bool number_integer(std::int64_t value) { return Show({}, static_cast<double>(value)); }
    bool number_unsigned(std::uint64_t value) { return Show({}, static_cast<double>(value)); }
    bool number_float(double value, const std::string&) { return Show({}, value); }
    bool string(const std::string& value) { return Show(value, 0); }
    bool binary(Json::binary_t&) { return true; }
    bool start_object(std::size_t) { return ++depth <= 2 || Fail("an entry holds another one"); }
    bool end_object() { return depth-- > 0; }
    bool start_array(std::size_t) { return depth == 2 || Fail("a list stands outside of the entries"); }
    bool end_array() { return true; }
    bool key(const std::string& name) {
        (depth == 1 ? entry : field) = name;
        index = 0;
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& why) {
        return Fail(why.what());
    }
};

}  // namespace

// Cells ahead of a mistake have already been shown when it is reported. The views in a cell hold
// just during the call.
std::string ReadJsonTable(std::string_view text, const std::function<void(const JsonCell&)>& see) {
    Reader reader{.see = see};
    nlohmann::json::sax_parse(text, &reader);
    return reader.error;
}
