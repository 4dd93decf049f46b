/*
 * Loads groups of content packs and finds sprites, texts and sounds in them. A load turns a
 * manifest into entries, opens or downloads a pack for each, and puts them into `_assetBundles`
 * together once the whole group is there. `Load` chooses among the game's own packs, the host and
 * the cache by what earlier steps left in `_failed`. `ReadAssignment` then rebuilds the table from
 * asset to pack that the sprite and sound lookups use; JSON lookups name their pack directly.
 * Loads have to follow one another, because they share the failure set and the progress counters.
 */
#include "app/AssetBundleController.h"

#include <openssl/evp.h>

#include <chrono>
#include <fstream>
#include <nlohmann/json.hpp>

#include "app/ContentCheck.h"
#include "content/Wire.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Log.h"
#include "engine/resources/JsonTable.h"
#include "engine/resources/Resources.h"
#include "platform/HttpClient.h"
#include "profile/SaveDataController.h"

// 268,435,456 bytes, or 256 MiB. A listed size of exactly this passes; one byte more makes
// `ReadManifest` turn the whole manifest down.
static constexpr std::uintmax_t kLargestPack = 256 << 20;

// A pack as the manifest lists it.
struct AssetBundleController::Entry {
    std::string id;
    int version = 0;
    std::uintmax_t size = 0;
    // In lower-case hex, as `Sha256` below writes it; the two are compared as plain strings.
    std::string sha256;
    // May be empty: `ReadManifest` then asks the host for the address. Local entries don't use it.
    std::string url;
    WIRE_FIELDS(id, version, size, sha256, url)
};

std::string_view AssetBundleDefs::GetAssetBundleTag(eAssetBundleTag tag) {
    switch (tag) {
        case eAssetBundleTag::PRELOAD: return "preload";
        case eAssetBundleTag::POST_TUTORIAL: return "post_tutorial";
        case eAssetBundleTag::EVERYTHING: return "everything";
        default: return "";
    }
}

// The enum value is the index, so the table has to keep the order of `eSpriteAssetType`: `REWARD`
// is 11 and gives "DownReward". A new kind needs its suffix at the same place.
std::string_view AssetBundleDefs::GetSpriteAssetSuffix(eSpriteAssetType type) {
    static constexpr std::string_view kSuffixes[] = {
        "",     "Icon",        "Front",      "FrontFlipped", "Back",       "Down",       "Up",
        "Side", "DownBuildUp", "DownActive", "DownCleanUp",  "DownReward", "BackFlipped"};
    return kSuffixes[static_cast<std::size_t>(type)];
}

// Indexed by value like the table above: `HURT` is 5 and gives "Hurt".
std::string_view AssetBundleDefs::GetMoodSuffix(eMood mood) {
    static constexpr std::string_view kSuffixes[] = {"", "Glad", "Worried", "Angry", "Surprised", "Hurt", "Fainted"};
    return kSuffixes[static_cast<std::size_t>(mood)];
}

AssetBundleController::AssetBundleController(std::filesystem::path builtIn, std::filesystem::path cache)
    : _builtIn(std::move(builtIn)), _cache(std::move(cache)) {}
AssetBundleController::~AssetBundleController() = default;

// --- loading ---------------------------------------------------------------------------------------------------------

Steps AssetBundleController::LoadAfter(Running last, eAssetBundleTag tag) {
    while (last) co_await NextFrame();
    co_await Load(tag);
}

Steps AssetBundleController::Load(eAssetBundleTag tag) {
    _failed.clear();
    _loadingOutcomeBundleFailed.clear();
    _currentTag = tag;
    const auto& stored = SaveDataController::Get().assetBundle.loadedManifestStr;
    // With no manifest stored from an earlier run there is nothing else to fall back on, so the
    // game's own packs go in first and the host's replace them. Once one is stored, the own packs
    // wait until both other sources have failed.
    if (!_host || stored.value_or("").empty()) co_await LoadFromLocal();
    if (_host && !_failed.contains(eLoadType::LOCAL)) {
        co_await LoadFromServer();
        // With nothing stored, `LoadFromServerStored` returns without a failure; the own packs are
        // in place by then, so the next line needn't load them again.
        if (_failed.contains(eLoadType::SERVER)) co_await LoadFromServerStored();
        if (_failed.contains(eLoadType::SERVER_STORED)) co_await LoadFromLocal();
    }
    // Before the event, so that listeners already find assets by the table of the new packs.
    ReadAssignment();
    LocalizationDefs::LoadInNewLocalizationJSON(LocalizationDefs::GetCurrentLanguage());
    LoadingFinishedEvent(_failed.contains(eLoadType::LOCAL), _failed.contains(eLoadType::SERVER),
                         _failed.contains(eLoadType::SERVER_STORED), _loadingOutcomeBundleFailed);
}

// Failures add up over a load, but only the last pack at fault keeps its name. A source in the set
// doesn't mean that the load came to nothing: the next source may have served instead.
void AssetBundleController::Fail(eLoadType source, const std::string& id, const std::string& why) {
    _failed.insert(source);
    _loadingOutcomeBundleFailed = id;
    Log::Info("content: " + id + ": " + why);
}

// A missing manifest file reads as empty text, which `ReadManifest` reports as a failure. The
// stored manifest text stays untouched, as it belongs to the host's packs.
Steps AssetBundleController::LoadFromLocal() {
    std::ifstream file(_builtIn / AssetBundleDefs::kManifestJsonFile);
    const std::string text(std::istreambuf_iterator<char>(file), {});
    int version = 0;
    auto entries = ReadManifest(text, eLoadType::LOCAL, version);
    if (!entries) co_return;
    co_await LoadGroup(std::move(*entries), eLoadType::LOCAL);
    auto& saved = SaveDataController::Get().assetBundle;
    if (_failed.contains(eLoadType::LOCAL) || saved.loadedManifestVersion == version) co_return;
    saved.loadedManifestVersion = version;
    SaveDataController::Get().Save(eSaveDataType::ASSET_BUNDLE);
}

// What stood in the cache for this pack before it: older versions, and downloads that broke off.
static void RemoveOthersOfPack(const std::string& id, const std::filesystem::path& kept) {
    std::error_code ignored;
    for (const auto& file : std::filesystem::directory_iterator(kept.parent_path(), ignored)) {
        const std::string name = file.path().filename().string();  // ID-ADDRESS-VERSION
        // Split from the right, because an id may itself contain dashes: "my-pack-9-3.assetbundle"
        // is cut before the 3 and before the 9, which leaves "my-pack". The same name with ".part"
        // at its end gives the same id, so broken-off downloads go too.
        const auto version = name.rfind('-'), address = name.rfind('-', version - 1);
        if (name.substr(0, address) == id && file.path() != kept) std::filesystem::remove(file.path(), ignored);
    }
}

Steps AssetBundleController::LoadFromServer() {
    const auto reply = _host->FetchManifest();
    co_await reply.Come();
    const std::string text = (*reply).value_or("");
    int version = 0;
    auto entries = ReadManifest(text, eLoadType::SERVER, version);
    if (!entries) co_return;
    SaveDataController& save = SaveDataController::Get();
    // Only ever raised here, and saved before the packs are loaded, so it stays raised even if one
    // of them then fails.
    if (save.settings.assetBundleRequiredManifestVersion < version) {
        save.settings.assetBundleRequiredManifestVersion = version;
        save.Save(eSaveDataType::SETTINGS);
    }
    co_await LoadGroup(*entries, eLoadType::SERVER);
    if (_failed.contains(eLoadType::SERVER)) co_return;
    save.assetBundle.loadedManifestVersion = version;
    save.assetBundle.loadedManifestStr = text;
    save.Save(eSaveDataType::ASSET_BUNDLE);
    // Comes last, because until the save above the stored manifest may still name the older files.
    // Removing them sooner could leave it without its packs if the run ended in between.
    for (const Entry& entry : *entries) RemoveOthersOfPack(entry.id, CachedFile(entry));
}

Steps AssetBundleController::LoadFromServerStored() {
    const std::string text = SaveDataController::Get().assetBundle.loadedManifestStr.value_or("");
    if (text.empty()) co_return;
    int version = 0;
    auto entries = ReadManifest(text, eLoadType::SERVER_STORED, version);
    if (!entries) co_return;
    // Looks for all the files before opening the first, so that a gap is found without reading any
    // pack.
    for (const Entry& entry : *entries) {
        if (!std::filesystem::exists(CachedFile(entry))) {
            Fail(eLoadType::SERVER_STORED, entry.id, "isn't in the cache");
            co_return;
        }
    }
    co_await LoadGroup(std::move(*entries), eLoadType::SERVER_STORED);
}

// Ids become parts of file names, so only letters, digits, `_` and `-` pass: "spdata" does, "../x"
// and an empty id don't. The parameter is `unsigned char` because `std::isalnum` isn't defined for
// negative characters.
static bool IsFileName(const std::string& id) {
    return !id.empty() &&
           std::ranges::all_of(id, [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; });
}

static bool IsSafeAddress(const std::string& url) { return url.starts_with("https://") || IsOnThisMachine(url); }

// The packs of the current group; none, and a failure, if the manifest doesn't hold.
std::optional<std::vector<AssetBundleController::Entry>> AssetBundleController::ReadManifest(const std::string& text,
                                                                                             eLoadType source,
                                                                                             int& version) {
    const std::string name(AssetBundleDefs::kManifestJsonFile);
    if (text.empty()) return Fail(source, name, "didn't arrive"), std::nullopt;
    try {
        const auto manifest = Json::Parse(text);
        Wire::Take(manifest.at("version"), version);
        std::vector<Entry> entries;
        const std::string group(AssetBundleDefs::GetAssetBundleTag(_currentTag));
        // The tags node maps a group to a list of names, and each name is a key at the top of the
        // manifest: with "preload": ["text"], the entry is what stands under "text". `at` throws
        // on a missing key, so one dangling name makes the whole manifest fail.
        for (const auto& member : manifest.at(std::string(AssetBundleDefs::kAssetBundleLoadTagsNodeTitle)).at(group)) {
            auto entry = Wire::As<Entry>(manifest.at(member.get<std::string>()));
            if (!IsFileName(entry.id)) throw std::runtime_error("\"" + entry.id + "\" can't be a pack's name");
            // Own packs are found by id alone. For the others a missing address is filled in
            // before it is checked; `_host` is set here, since `Load` turns to these sources only
            // with a host.
            if (source != eLoadType::LOCAL) {
                if (entry.size > kLargestPack) throw std::runtime_error(entry.id + " is too large");
                if (entry.url.empty())
                    entry.url = _host->UrlFor(entry.id + std::string(AssetBundleDefs::kAssetBundleFileExtension));
                if (!IsSafeAddress(entry.url)) throw std::runtime_error(entry.url + " isn't a secure address");
            }
            entries.push_back(std::move(entry));
        }
        return entries;
    } catch (const std::exception& error) {
        return Fail(source, name, error.what()), std::nullopt;
    }
}

Steps AssetBundleController::LoadGroup(std::vector<Entry> entries, eLoadType source) {
    auto begun = std::chrono::steady_clock::now();
    Packs arrived;
    _totalDownloads = static_cast<int>(entries.size());
    for (_currentDownloadNumber = 0; _currentDownloadNumber < _totalDownloads; ++_currentDownloadNumber) {
        co_await LoadPack(entries[static_cast<std::size_t>(_currentDownloadNumber)], source, &arrived);
        // Leaving here drops `arrived` and keeps `_assetBundles` as it was, so a group is replaced
        // whole or not at all.
        if (_failed.contains(source)) co_return;
        // With 10 ms to a frame and packs that take 4 ms each, the third brings the time to 12 ms
        // and the next frame is awaited. The check comes after a pack, so a slow one can still
        // overrun.
        if (std::chrono::steady_clock::now() - begun < longestInAFrame) continue;
        co_await NextFrame();
        begun = std::chrono::steady_clock::now();
    }
    _currentDownloadNumber = _totalDownloads = 0;
    for (auto& [id, pack] : arrived) _assetBundles[id] = std::move(pack);
}

std::filesystem::path AssetBundleController::CachedFile(const Entry& entry) const {
    // Id "text", an address that hashes to 9 and version 3 give "text-9-3.assetbundle", so a new
    // version or address means a new file. `RemoveOthersOfPack` relies on this order of the parts.
    const auto address = std::hash<std::string>()(entry.url);
    return _cache / (entry.id + "-" + std::to_string(address) + "-" + std::to_string(entry.version) +
                     std::string(AssetBundleDefs::kAssetBundleFileExtension));
}

static std::string Sha256(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
    std::vector<char> block(1 << 16);
    // The last read usually falls short and sets the fail bit, but `gcount` still tells what came:
    // 100,000 bytes arrive as 65,536 and 34,464, and a third read brings 0 and ends the loop. A
    // file that can't be opened gives the digest of no bytes.
    while (file.read(block.data(), static_cast<std::streamsize>(block.size())) || file.gcount() > 0) {
        EVP_DigestUpdate(context.get(), block.data(), static_cast<std::size_t>(file.gcount()));
    }
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_DigestFinal_ex(context.get(), digest, &size);
    static constexpr char kDigits[] = "0123456789abcdef";
    std::string text;
    for (unsigned i = 0; i < size; ++i) text += {kDigits[digest[i] >> 4], kDigits[digest[i] & 15]};
    return text;
}

std::filesystem::path AssetBundleController::OwnFile(const std::string& id) const {
    return _builtIn / (id + std::string(AssetBundleDefs::kAssetBundleFileExtension));
}

// Null for a pack that can't be used, wherever it comes from.
std::shared_ptr<ContentPack> AssetBundleController::Open(const Entry& entry, eLoadType source, std::string& why) const {
    const bool isLocal = source == eLoadType::LOCAL;
    auto pack = ContentPack::Open(isLocal ? OwnFile(entry.id) : CachedFile(entry), Resources::textures(), why);
    // A downloaded pack is compared with the game's own pack of the same id, if there is one, and
    // refused if anything is reported missing. Local packs, and those that didn't open, skip this.
    const auto own = pack && !isLocal ? Archive::Open(OwnFile(entry.id)) : nullptr;
    const std::string missing = own ? MissingIn(pack->archive(), *own) : "";
    if (missing.empty()) return pack;
    why = "lacks " + missing;
    return nullptr;
}

Steps AssetBundleController::LoadPack(Entry entry, eLoadType source, Packs* arrived) {
    const bool isLocal = source == eLoadType::LOCAL;
    const auto file = isLocal ? OwnFile(entry.id) : CachedFile(entry);
    if (const auto open = _assetBundles.find(entry.id);
        isLocal && open != _assetBundles.end() && open->second->path() == file) {
        (*arrived)[entry.id] = open->second;  // the game's own packs stay as they are while it runs
        co_return;
    }
    std::string why;
    auto pack = Open(entry, source, why);
    // Only the host's manifest may start a download. If the digest matches and the pack still
    // can't be used, fetching would bring the same bytes, so that fails at once.
    if (!pack && source == eLoadType::SERVER && Sha256(file) != entry.sha256) {  // not there yet, or damaged
        std::error_code ignored;
        std::filesystem::create_directories(_cache, ignored);
        // Takes its final name only after both checks, so that a broken-off download can't stand
        // where `CachedFile` points.
        const auto arriving = file.string() + ".part";
        _currentDownload = _host->Fetch(entry.url, arriving, entry.size);
        co_await Until([download = _currentDownload] { return download->isDone; });
        std::string error = std::exchange(_currentDownload, nullptr)->error;
        // On an error `file_size` gives the largest value of its type, so a file that isn't there
        // fails here too.
        if (error.empty() && std::filesystem::file_size(arriving, ignored) != entry.size) error = "has the wrong size";
        if (error.empty() && Sha256(arriving) != entry.sha256) error = "isn't what the manifest promises";
        if (!error.empty()) {
            std::filesystem::remove(arriving, ignored);
            Fail(source, entry.id, error);
            co_return;
        }
        std::filesystem::rename(arriving, file, ignored);
        pack = Open(entry, source, why);
    }
    if (pack) (*arrived)[entry.id] = std::move(pack);
    else Fail(source, entry.id, why);
}

// A share of 1: in the third of 4 packs, with its download at 0.5, it is (2 + 0.5) / 4 = 0.625.
// Packs that need no download count as well.
float AssetBundleController::totalDownloadPercentage() const {
    if (_totalDownloads == 0) return 0;
    const float current = _currentDownload ? _currentDownload->progress : 0;
    return (static_cast<float>(_currentDownloadNumber) + current) / static_cast<float>(_totalDownloads);
}

// --- finding ---------------------------------------------------------------------------------------------------------

void AssetBundleController::ReadAssignment() {
    const auto pack = _assetBundles.find(AssetBundleDefs::kBundleNameAppData);
    // The same pack means the same table. `_assigningPack` shares ownership, so no other pack can
    // turn up at its address and be mistaken for it.
    if (pack == _assetBundles.end() || pack->second == _assigningPack) return;
    const auto text = pack->second->GetText(AssetBundleDefs::kBundleAssetAssignmentJsonFile);
    if (!text) return;
    std::map<std::string, std::string, std::less<>> packs;
    const std::string error = ReadJsonTable(*text, [&packs](const JsonCell& cell) {
        // The field called "version" holds the name of the pack, which `PackOf` looks up. The hint
        // makes entries in sorted order cheap to add; if one comes twice, the first stays.
        if (cell.field == "version") packs.emplace_hint(packs.end(), cell.entry, cell.text);
    });
    // The old table and `_assigningPack` stay, so the next load tries this pack again.
    if (!error.empty()) return Log::Info("content: which pack holds what can't be read: " + error);
    _packOfAsset = std::move(packs);
    _assigningPack = pack->second;
}

// Null for an asset without a pack and also for one whose pack isn't loaded. The pointer doesn't
// own the pack, so use it before `_assetBundles` can change.
ContentPack* AssetBundleController::PackOf(std::string_view assetId) const {
    const auto assigned = _packOfAsset.find(assetId);
    if (assigned == _packOfAsset.end()) return nullptr;
    const auto pack = _assetBundles.find(assigned->second);
    return pack == _assetBundles.end() ? nullptr : pack->second.get();
}

std::optional<std::string> AssetBundleController::LoadPackText(std::string_view id, std::string_view pack) const {
    const auto found = _assetBundles.find(pack);
    return found == _assetBundles.end() ? std::nullopt : found->second->GetText(id);
}

std::optional<std::string> AssetBundleController::LoadJsonData(std::string_view id, eGameMode mode) const {
    switch (mode) {
        case eGameMode::CAMPAIGN: return LoadPackText(id, AssetBundleDefs::kBundleNameSPData);
        case eGameMode::MULTIPLAYER: return LoadPackText(id, AssetBundleDefs::kBundleNameMPData);
        default: return LoadPackText(id, AssetBundleDefs::kBundleNameAppData);
    }
}

std::optional<std::string> AssetBundleController::LoadJsonText(std::string_view languageCode) const {
    return LoadPackText(languageCode, AssetBundleDefs::kBundleNameText);
}

// What is there for everybody, also for those who look the same from both sides.
static eSpriteAssetType Unflipped(eSpriteAssetType type) {
    switch (type) {
        case eSpriteAssetType::FRONT_FLIPPED: return eSpriteAssetType::FRONT;
        case eSpriteAssetType::BACK_FLIPPED: return eSpriteAssetType::BACK;
        default: return type;
    }
}

template <class Get>
auto AssetBundleController::Find(std::string_view assetId, eSpriteAssetType type, std::string_view ending, int n,
                                 Get get) const {
    ContentPack* pack = PackOf(assetId);
    // `decltype` doesn't evaluate its operand, so the null pack isn't touched; the result is the
    // empty value of what `get` returns. This first `return` also fixes the type that the
    // recursive call below needs.
    if (!pack) return decltype(get(*pack, ""))();
    std::string name = std::string(assetId) + std::string(AssetBundleDefs::GetSpriteAssetSuffix(type));
    name += ending;
    if (n >= 0) name += "_" + std::to_string(n);
    auto found = get(*pack, name);
    const eSpriteAssetType unflipped = Unflipped(type);
    // Without a number, "catFrontFlipped" falls back to "catFront", and no further. Numbered
    // pictures don't, or `LoadSprites` would go on with plain ones after the last flipped one.
    return found || n >= 0 || unflipped == type ? found : Find(assetId, unflipped, ending, n, get);
}

std::shared_ptr<const Sprite> AssetBundleController::LoadSprite(std::string_view assetId, eSpriteAssetType type,
                                                                int n) const {
    return Find(assetId, type, "", n, [](ContentPack& pack, const std::string& name) { return pack.GetSprite(name); });
}

std::optional<std::string> AssetBundleController::LoadSpritePrefab(std::string_view assetId, eSpriteAssetType type,
                                                                   int n) const {
    return Find(assetId, type, "Prefab", n,
                [](const ContentPack& pack, const std::string& name) { return pack.GetText(name); });
}

void AssetBundleController::CacheSprites(const std::vector<std::string>& assetIds, eSpriteAssetType type) {
    _cachedSprites.clear();
    for (const std::string& id : assetIds) _cachedSprites.push_back(LoadSprite(id, type));
}

std::shared_ptr<const Sprite> AssetBundleController::LoadSprite(std::string_view assetId, eSpriteAssetType type,
                                                                eMood mood) const {
    ContentPack* pack = mood == eMood::NONE ? nullptr : PackOf(assetId);
    if (!pack) return LoadSprite(assetId, type);
    const std::string kind = std::string(assetId) + std::string(AssetBundleDefs::GetSpriteAssetSuffix(type));
    if (auto sprite = pack->GetSprite(kind + std::string(AssetBundleDefs::GetMoodSuffix(mood)))) return sprite;
    const eSpriteAssetType unflipped = Unflipped(type);
    // The right side matters more than the face. For an angry "cat" of kind `BACK_FLIPPED`,
    // "catBackFlippedAngry" comes first, then "catBackFlipped"; only if neither is there come
    // "catBackAngry" and "catBack".
    return unflipped == type || pack->GetSprite(kind) ? LoadSprite(assetId, type) : LoadSprite(assetId, unflipped, mood);
}

std::vector<std::shared_ptr<const Sprite>> AssetBundleController::LoadSprites(std::string_view assetId,
                                                                              eSpriteAssetType type) const {
    std::vector<std::shared_ptr<const Sprite>> sprites;
    for (int n = 1; auto sprite = LoadSprite(assetId, type, n); ++n) sprites.push_back(std::move(sprite));
    return sprites;
}

std::vector<std::byte> AssetBundleController::LoadAudioClip(std::string_view assetId) const {
    // Sounds lie under the bare asset id, without a suffix.
    const ContentPack* pack = PackOf(assetId);
    return pack ? pack->GetSound(assetId) : std::vector<std::byte>();
}

void AssetBundleController::ReleaseUnused() {
    for (const auto& [id, pack] : _assetBundles) pack->ReleaseUnused();
}
