/*
 * Picks what is heard at a story's site. A story is recognised by the builder that
 * SiteModels::BeginningOf gives for it, and a table ties that function to one sound for the
 * trouble and three for the tasks. Both public functions look up the row through SoundsAt and fall
 * back on ordinary building noise when there is none.
 */
#include "art/sites/SiteSounds.h"

#include "art/sites/SiteModels.h"
#include "art/sites/SiteStarts.h"

#include <algorithm>
#include <array>

namespace tramvik {

namespace {

using Sound = EAudioSound;

struct SiteSounds {
    // The key of a row. A builder may stand in one row only, as the search stops at the first
    // match.
    void (*start)(BuildingLot& lot);
    Sound trouble;
    /// In turn, task by task.
    std::array<Sound, 3> work;
};

// clang-format off
constexpr SiteSounds TroubledSites[] = {
    {buildings::BlockedWay,    Sound::Construction_RubbleFalling, {Sound::Intro_PileCleanUp, Sound::Construction_Machinery_Start, Sound::Construction_DropStuff}},
    {buildings::FallenBridge,  Sound::Construction_Massive,       {Sound::Construction_MetalDrop, Sound::Construction_Machinery_Start, Sound::Construction_Scaffolding}},
    {buildings::FouledWater,   Sound::CoalIntoWater,              {Sound::BubbleCleaner, Sound::DirtRemove, Sound::WaterSplash}},
    {buildings::Derailment,    Sound::Construction_MetalDrop,     {Sound::Construction_Machinery_Start, Sound::Construction_MetalDrop, Sound::TrainHorn}},
    {buildings::Pileup,        Sound::Construction_MetalDrop,     {Sound::Nuclear_Siren, Sound::Construction_Machinery_Start, Sound::CarHorn}},
    {buildings::Rockslide,     Sound::Intro_Avalanche,            {Sound::Intro_PileCleanUp, Sound::Intro_CoalMining, Sound::Construction_Machinery_Start}},
    {buildings::BurningRig,    Sound::ChemicalExplosion,          {Sound::Nuclear_WaterFromHeli, Sound::Nuclear_FireHose, Sound::Construction_MetalDrop}},
    {buildings::BurstReactor,  Sound::Nuclear_Explosion,          {Sound::Nuclear_Alarm, Sound::Nuclear_WaterFromHeli, Sound::Nuclear_FireHose}},
    {buildings::Spill,         Sound::Nuclear_Malfunction,        {Sound::Chemical, Sound::BubbleCleaner, Sound::DirtRemove}},
    {buildings::Dump,          Sound::Construction_DropStuff,     {Sound::Intro_PileCleanUp, Sound::DirtRemove, Sound::Construction_Machinery_Start}},
    {buildings::StrandedWhale, Sound::Orca_1,                     {Sound::WaterSplash, Sound::Orca_2, Sound::WaterSplash}},
};

constexpr std::array OrdinaryWork{
    Sound::Construction_Machinery_Start, Sound::Construction_Scaffolding,     Sound::Construction_DropStuff,
    Sound::Construction_Loop_Short,      Sound::Construction_Machinery_End,   Sound::Construction_MetalDrop,
};
// clang-format on

const SiteSounds* SoundsAt(EStoryContract story) {
    const auto* found = std::ranges::find(TroubledSites, SiteModels::BeginningOf(story), &SiteSounds::start);
    return found == std::end(TroubledSites) ? nullptr : found;
}

} // namespace

EAudioSound TroubleSound(EStoryContract story) {
    const SiteSounds* site = SoundsAt(story);
    return site ? site->trouble : Sound::Construction_RubbleFalling;
}

EAudioSound WorkSound(EStoryContract story, int tasksDone, int taskCount) {
    // Checked before the table, so that the last task sounds finished at a troubled site too. A
    // story with no tasks also ends here.
    if (tasksDone >= taskCount) {
        return Sound::Construction_Finished;
    }
    // Turns count from zero, tasks from one. The max has to come before the cast, since a negative
    // number would become a huge size_t.
    const auto turn = static_cast<size_t>(std::max(0, tasksDone - 1));
    const SiteSounds* site = SoundsAt(story);
    // After its own three sounds a troubled site goes on with the ordinary list, which wraps
    // round: turn 3 gives Construction_Loop_Short, turn 6 Construction_Machinery_Start again.
    return site && turn < site->work.size() ? site->work.at(turn) : OrdinaryWork.at(turn % OrdinaryWork.size());
}

} // namespace tramvik
