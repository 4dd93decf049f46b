/*
 * Converts single JSON values to and from the plain members that the header's templates hand over.
 * What a value can't give is thrown as a Mismatch, and RefuseMember() puts the member's key in
 * front as the error climbs out of Read(). Numbers and flags may also come as texts; null has a
 * default for these, but a cell refuses it.
 */
#include "content/Wire.h"

#include <strings.h>

#include <charconv>
#include <chrono>
#include <cstdio>

// A number or flag becomes its JSON text, so 12 gives "12".
void Wire::Take(const Value& value, std::string& into) {
    if (value.is_structured()) throw Mismatch("not a text");
    into = value.is_null() ? "" : value.is_string() ? value.get<std::string>() : value.dump();
}

void Wire::Take(const Value& value, bool& into) {
    if (value.is_null()) into = false;
    else if (value.is_boolean()) into = value.get<bool>();
    else if (value.is_number()) into = value.get<double>() != 0;
    else if (value.is_string() && strcasecmp(value.get_ref<const std::string&>().c_str(), "true") == 0) into = true;
    else if (value.is_string() && strcasecmp(value.get_ref<const std::string&>().c_str(), "false") == 0) into = false;
    else throw Mismatch("neither true nor false");
}

void Wire::Take(const Value& value, Coord& into) {
    if (!value.is_array() || value.size() < 2) throw Mismatch("not a cell");
    std::int16_t x = 0, z = 0;  // as in the datagrams that tell where somebody walks
    Take(value[0], x);
    Take(value[1], z);
    // Set only once both numbers are read, so a refused cell leaves the old one.
    into = {x, z};
}

double Wire::NumberIn(const Value& value) {
    if (value.is_null()) return 0;
    if (value.is_number()) return value.get<double>();
    const std::string_view text = Json::TextIn(value);
    double number = 0;
    // The number must fill the whole text: "12a" stops before the end and is refused.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) throw Mismatch("not a number");
    return number;
}

void Wire::RefuseName(const Value& value) { throw Mismatch("no such name: " + value.dump().substr(0, 40)); }

const Wire::Value::object_t& Wire::MembersOf(const Value& object) {
    // Static, because the caller gets a reference that must outlive this call.
    static const Value::object_t none;
    if (object.is_null()) return none;
    if (!object.is_object()) throw Mismatch("not an object");
    return object.get_ref<const Value::object_t&>();
}

// Each enclosing record adds its key, as in "outer: inner: not a number".
void Wire::RefuseMember(const std::string& key, const Mismatch& mismatch) {
    throw Mismatch(key + ": " + mismatch.what());
}

std::optional<double> Wire::ReadTime(const std::string& text) {
    // A date alone is enough and means midnight. %n isn't counted by sscanf and sets end only
    // after the seconds are read.
    int year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0, end = 0;
    if (std::sscanf(text.c_str(), "%4d-%2d-%2d%*1[T ]%2d:%2d:%2d%n", &year, &month, &day, &hour, &minute, &second,
                    &end) < 3) {
        return {};
    }
    int offsetHours = 0, offsetMinutes = 0;
    // Searched behind the seconds only, or the dashes of the date would pass for a sign.
    const std::size_t sign = end > 0 ? text.find_first_of("+-", static_cast<std::size_t>(end)) : std::string::npos;
    if (sign != std::string::npos) std::sscanf(text.c_str() + sign + 1, "%2d:%2d", &offsetHours, &offsetMinutes);
    // "+02:00" gives 120 * 60 = 7200, subtracted below, so 12:00 there is 10:00 UTC.
    const int offset = (offsetHours * 60 + offsetMinutes) * (sign != std::string::npos && text[sign] == '-' ? -60 : 60);
    const std::chrono::year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                           std::chrono::day(static_cast<unsigned>(day)));
    // ok() also refuses days that the month lacks, such as 30 February.
    if (month < 1 || day < 1 || !date.ok()) return {};
    const auto days = static_cast<double>(std::chrono::sys_days(date).time_since_epoch().count());
    return days * 86400 + hour * 3600 + minute * 60 + second - offset;
}

void Wire::Moment::Take(const Value& value) {
    const auto read = value.is_string() ? ReadTime(value.get_ref<const std::string&>()) : std::nullopt;
    if (!read && !value.is_null()) throw Mismatch("not a moment");
    seconds = read.value_or(0);
}

Wire::Value Wire::Moment::Give() const {
    using namespace std::chrono;
    const sys_seconds moment{std::chrono::seconds(std::llround(std::floor(seconds)))};
    // Rounding down keeps the time of day positive before 1970: -1 becomes 23:59:59 on the day
    // before.
    const sys_days days = floor<std::chrono::days>(moment);
    const year_month_day date(days);
    const hh_mm_ss time(moment - days);
    char text[40];
    std::snprintf(text, sizeof text, "%04d-%02u-%02uT%02d:%02d:%02dZ", static_cast<int>(date.year()),
                  static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()),
                  static_cast<int>(time.hours().count()), static_cast<int>(time.minutes().count()),
                  static_cast<int>(time.seconds().count()));
    return text;
}
