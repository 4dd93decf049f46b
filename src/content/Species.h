#pragma once

#include <optional>
#include <string>

enum class eKibboGender { MALE = 0, FEMALE = 1 };

// What is told of a species, in the campaign and online. Its texts go by its id.
struct Species {
    std::string id, assetID;
    int number = 0;
    int division = 1;
    std::string element;
    eKibboGender gender = eKibboGender::MALE;
    std::string height, weight;

    std::optional<std::string> Name() const;
    std::optional<std::string> Characteristic() const;
    std::optional<std::string> Description() const;
    std::string NumberText() const;  // "#007"
};
