#pragma once

#include <ctime>
#include <string>

// Numbers, dates and the marks around them as the player's language writes them.

// "Speed:" in front of a value.
std::string Heading(const std::string& name);

// "2h" and "5min" side by side: with a space between them, where the language has any.
std::string Joined(std::string first, const std::string& second);

// "3x Rare" or "レア x3".
std::string Times(int count, const std::string& thing);

// "1st", "2nd" ... before a thing.
std::string Ordinal(int number);

// "1.2 m" as "1,2 m" or "1,2 м".
std::string Measure(std::string value);

// 12.5 as "12.5%" or "12,5 %".
std::string Percentage(double percent);

// In the device's time zone.
std::string DateAndTime(std::time_t time);
