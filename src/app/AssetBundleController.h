#pragma once

#include <chrono>
#include <filesystem>
#include <nlohmann/json_fwd.hpp>
#include <set>

#include "app/App.h"
#include "app/AssetBundleDefs.h"
#include "app/ContentHost.h"
#include "engine/core/Event.h"
#include "engine/resources/ContentPack.h"

// Loads the content packs and finds what is in them. The game's own copy serves until the content host has been reached
// once; after that the newest packs do, from the host or from the cache of an earlier run. Packs in use stay until all
// that replace them have arrived whole and been checked.
class AssetBundleController : public Component {
public:
    // `builtIn` is the folder of the game's own packs, `cache` that of downloaded ones. Without a host there are no
    // others.
    AssetBundleController(std::filesystem::path builtIn, std::filesystem::path cache);
    ~AssetBundleController() override;
    void SetHost(std::unique_ptr<ContentHost> host) { _host = std::move(host); }

    // The game's own packs, the host and its stored ones failed; the pack at fault, "" if none. The game can go on with
    // what is there unless its own packs failed.
    Event<bool, bool, bool, const std::string&> LoadingFinishedEvent;
    // One load follows another.
    Running StartLoad(eAssetBundleTag tag) { return _load = Start(LoadAfter(_load, tag)); }
    // How long the packs of a group may hold up one frame.
    static inline std::chrono::milliseconds longestInAFrame{10};

    float totalDownloadPercentage() const;
    eAssetBundleTag currentTag() const { return _currentTag; }
    // In the last load; whoever comes later asks for it.
    bool didServerFail() const { return _failed.contains(eLoadType::SERVER); }
    bool fullyLoaded = false;
    bool showingKibboQuiz = true;

    std::optional<std::string> LoadJsonData(std::string_view id, eGameMode mode) const;
    std::optional<std::string> LoadJsonText(std::string_view languageCode) const;
    std::optional<std::string> LoadPackText(std::string_view id, std::string_view pack) const;

    // The picture of an asset, or null. With n a numbered one; flipped kinds fall back to the plain ones.
    std::shared_ptr<const Sprite> LoadSprite(std::string_view assetId, eSpriteAssetType type, int n = -1) const;
    // With another face, if the asset can make it; else the plain one.
    std::shared_ptr<const Sprite> LoadSprite(std::string_view assetId, eSpriteAssetType type, eMood mood) const;
    // Those numbered 1, 2, 3 ... up to the first gap.
    std::vector<std::shared_ptr<const Sprite>> LoadSprites(std::string_view assetId, eSpriteAssetType type) const;
    // The template that an asset has for a kind of picture, as Templates reads it.
    std::optional<std::string> LoadSpritePrefab(std::string_view assetId, eSpriteAssetType type, int n = -1) const;
    // Keeps these pictures and no others at hand, for a list that shows many.
    void CacheSprites(const std::vector<std::string>& assetIds, eSpriteAssetType type);
    void ClearCache() { _cachedSprites.clear(); }
    // The encoded sound, empty if there is none.
    std::vector<std::byte> LoadAudioClip(std::string_view assetId) const;

    bool IsAssetPresent(std::string_view assetId) const { return _packOfAsset.contains(assetId); }

    void ReleaseUnused();
    // What was taken from a pack stays.
    void RemoveAssetBundle(const std::string& id) { _assetBundles.erase(id); }
    void RemoveAllAssetBundles() { _assetBundles.clear(); }

private:
    enum class eLoadType { LOCAL, SERVER, SERVER_STORED };
    struct Entry;
    using Packs = std::map<std::string, std::shared_ptr<ContentPack>, std::less<>>;

    Steps LoadAfter(Running last, eAssetBundleTag tag);
    Steps Load(eAssetBundleTag tag);
    Steps LoadFromServer();
    Steps LoadFromServerStored();
    Steps LoadFromLocal();
    Steps LoadGroup(std::vector<Entry> entries, eLoadType source);
    Steps LoadPack(Entry entry, eLoadType source, Packs* arrived);
    std::shared_ptr<ContentPack> Open(const Entry& entry, eLoadType source, std::string& why) const;
    std::filesystem::path OwnFile(const std::string& id) const;
    std::optional<std::vector<Entry>> ReadManifest(const std::string& text, eLoadType source, int& version);
    std::filesystem::path CachedFile(const Entry& entry) const;
    void Fail(eLoadType source, const std::string& id, const std::string& why);
    void ReadAssignment();
    ContentPack* PackOf(std::string_view assetId) const;
    // Looks in the asset's pack for the kind of thing that `get` takes from there.
    template <class Get>
    auto Find(std::string_view assetId, eSpriteAssetType type, std::string_view ending, int n, Get get) const;

    std::filesystem::path _builtIn, _cache;
    std::unique_ptr<ContentHost> _host;
    Packs _assetBundles;
    std::map<std::string, std::string, std::less<>> _packOfAsset;
    std::shared_ptr<ContentPack> _assigningPack;  // that these stand in
    std::vector<std::shared_ptr<const Sprite>> _cachedSprites;
    Running _load;
    std::shared_ptr<Download> _currentDownload;
    int _currentDownloadNumber = 0, _totalDownloads = 0;
    std::set<eLoadType> _failed;
    std::string _loadingOutcomeBundleFailed;
    eAssetBundleTag _currentTag = eAssetBundleTag::NONE;
};
