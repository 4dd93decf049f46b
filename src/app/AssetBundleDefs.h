#pragma once

#include <cstdint>
#include <string_view>

// Which packs a load fetches.
enum class eAssetBundleTag : std::int32_t { NONE, PRELOAD, POST_TUTORIAL, EVERYTHING };

// The kinds of picture that an asset can have.
enum class eSpriteAssetType : std::int32_t {
    NONE,
    ICON,
    FRONT,
    FRONT_FLIPPED,
    BACK,
    DOWN,
    UP,
    SIDE,
    BUILDUP,
    ACTIVE,
    CLEANUP,
    REWARD,
    BACK_FLIPPED,
};

// The faces that speakers and creatures can make.
enum class eMood : std::int32_t { NONE, GLAD, WORRIED, ANGRY, SURPRISED, HURT, FAINTED };

// Names in the manifest and in the packs.
struct AssetBundleDefs {
    static constexpr std::string_view kBundleAssetAssignmentJsonFile = "BundleAssetAssignment.json";
    static constexpr std::string_view kGachaDefaultJsonFile = "GachaDefault.json";
    static constexpr std::string_view kAssetBundleFileExtension = ".assetbundle";
    static constexpr std::string_view kManifestJsonFile = "manifest.json";
    static constexpr std::string_view kAssetBundleLoadTagsNodeTitle = "assetBundleTags";
    static constexpr std::string_view kBundleNameText = "text";
    static constexpr std::string_view kBundleNameAppData = "appdata";
    static constexpr std::string_view kBundleNameSPData = "spdata";
    static constexpr std::string_view kBundleNameMPData = "mpdata";

    static std::string_view GetAssetBundleTag(eAssetBundleTag tag);
    static std::string_view GetSpriteAssetSuffix(eSpriteAssetType type);
    static std::string_view GetMoodSuffix(eMood mood);
};
