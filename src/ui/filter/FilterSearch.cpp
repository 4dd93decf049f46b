/*
 * Narrows a list by species name whenever the search text changes: the field's event stores the
 * new term, then the host's callback shows the list anew, which runs it through Filtered. Setup
 * has to come before any term is set, as it supplies that callback.
 */
#include "ui/filter/FilterSearch.h"

#include "content/KibboDefs.h"
#include "content/text/PlainLetters.h"
#include "content/text/StorageReworkDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/InputField.h"

REGISTER_COMPONENT(FilterSearch);

void FilterSearch::Describe(ComponentType& type) { type.Field("field", &FilterSearch::_searchTextField); }

void FilterSearch::Setup(Callback<> refreshKibboList) {
    _refreshKibboListCallback = std::move(refreshKibboList);
    _searchTextField->ChangedEvent.Add(this, &FilterSearch::SetSearchTerm);
    SetLocalisedPromptText();
}

void FilterSearch::SetLocalisedPromptText() {
    _searchTextField->placeholder->SetText(StorageReworkDefs::SEARCH_PLACEHOLDER());
}

void FilterSearch::SetSearchTerm(const std::string& searchTerm) {
    _searchTerm = searchTerm;
    _refreshKibboListCallback();
}

void FilterSearch::ResetSearchTerm() {
    _searchTerm.clear();
    _searchTextField->SetText("");
}

template <class Kibbo>
std::vector<std::shared_ptr<Kibbo>> FilterSearch::Filtered(
    const std::vector<std::shared_ptr<Kibbo>>& kibboDatas) const {
    if (_searchTerm.empty()) return kibboDatas;
    // Term and names both go through PlainLetters, so that they are compared in the same form.
    const std::wstring term = PlainLetters(_searchTerm);
    std::unordered_map<std::string_view, bool> matches;  // of each species
    std::vector<std::shared_ptr<Kibbo>> found;
    for (const auto& kibbo : kibboDatas) {
        // Each species is looked up once, however many of its creatures the list holds; the others
        // reuse the answer.
        const auto [match, isNew] = matches.try_emplace(kibbo->id);
        if (isNew) {
            // A species without a name counts as empty text, which contains no term that has
            // letters left.
            const std::wstring name = PlainLetters(KibboDefs::Name(kibbo->id).value_or(""));
            match->second = name.find(term) != std::wstring::npos;
        }
        if (match->second) found.push_back(kibbo);
    }
    return found;
}
template KibboList FilterSearch::Filtered(const KibboList&) const;
template IKibboFilter::MPKibboList FilterSearch::Filtered(const IKibboFilter::MPKibboList&) const;
