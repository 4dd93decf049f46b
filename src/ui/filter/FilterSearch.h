/*
 * Holds a search term and the field it comes from, and applies the term to campaign and online
 * lists through one shared template.
 */
#pragma once

#include "content/KibboData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "ui/filter/IKibboFilter.h"

class ComponentType;
class InputField;

// Keeps the creatures whose species name contains what the player types.
class FilterSearch : public Component {
public:
    static void Describe(ComponentType& type);

    // The callback has to lead to a new call of a Filter method, or a changed term does not show.
    void Setup(Callback<> refreshKibboList);
    void SetLocalisedPromptText();
    void SetSearchTerm(const std::string& searchTerm);
    void ResetSearchTerm();

    KibboList FilterSPKibboData(const KibboList& kibboDatas) const { return Filtered(kibboDatas); }
    IKibboFilter::MPKibboList FilterMPKibboData(const IKibboFilter::MPKibboList& kibboDatas) const {
        return Filtered(kibboDatas);
    }

private:
    template <class Kibbo>
    std::vector<std::shared_ptr<Kibbo>> Filtered(const std::vector<std::shared_ptr<Kibbo>>& kibboDatas) const;

    // While this is empty, lists pass through unchanged.
    std::string _searchTerm;
    Ref<InputField> _searchTextField;
    Callback<> _refreshKibboListCallback;
};
