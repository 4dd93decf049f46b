#pragma once

// What every source may use without asking: the parts of the libraries that most of them need. It is precompiled, so
// headers of our own don't belong here.
#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <cmath>
#include <condition_variable>
#include <coroutine>
#include <deque>
#include <filesystem>
#include <functional>
#include <future>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <map>
#include <memory>
#include <mutex>
#include <nlohmann/json.hpp>
#include <numeric>
#include <optional>
#include <random>
#include <ranges>
#include <span>
#include <set>
#include <string>
#include <string_view>
#include <thread>
#include <unordered_map>
#include <variant>
#include <vector>

// What most sources do with JSON, so that it is compiled here, once.
inline void CompileJsonOnce(nlohmann::ordered_json json) {
    json = nlohmann::ordered_json::parse(std::string_view(json.dump()));
    std::optional<nlohmann::ordered_json> copy = json;
    json["text"] = json.get<std::string>();
    json["list"] = {{"flag", json.get<bool>()}, {"number", json.get<int>()}, {"fraction", json.get<double>()}};
    for (const auto& [key, value] : json.items()) copy->push_back(value == json.value(key, value));
}
