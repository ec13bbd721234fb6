/*
 * Gathers bundle links for special offers and menu descriptions, and builds the translation keys
 * of story tasks from the number of their id.
 */
#include "core/assets/configs/ConfigMenus.h"

#include "engine/localisation/Translation.h"

namespace tramvik {

// Unassigned links are dropped, so an offer may leave out layers.
std::vector<SBundleLink> CConfigSpecialOffer::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    AddAssignedLinks(links, logo);
    AddAssignedLinks(links, {background, foreground});
    AddAssignedLinks(links, vehicle);
    AddAssignedLinks(links, {fgParticles, bgParticles});
    return links;
}

std::string CConfigStoryProgressionTask::GetTitleText(std::span<const FormatArg> args) const {
    // A task with value 3 reads "StoryProgressionMenu.Task.3.Title".
    return CTranslation::Instance().GetTextList(Format("StoryProgressionMenu.Task.{0}.Title", ToUnderlying(Id)), args);
}

std::string CConfigStoryProgressionTask::GetContentText(std::span<const FormatArg> args) const {
    return CTranslation::Instance().GetTextList(Format("StoryProgressionMenu.Task.{0}.Content", ToUnderlying(Id)),
                                                args);
}

std::vector<SBundleLink> CConfigMenuDescription::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    for (const CDescriptionItem& item : items) {
        // The main picture always counts, the animated one only when assigned: two items with one
        // animation give three links.
        links.push_back(item.Sprite);
        AddAssignedLinks(links, {item.AnimatedPart.Sprite});
    }
    return links;
}

} // namespace tramvik
