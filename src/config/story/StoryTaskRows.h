#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/StoryContract.h"

#include <optional>
#include <span>

namespace tramvik {

/// A story task as the designers write it. A contract's tasks are numbered in the order of their rows.
struct SStoryTaskRow {
    EStoryContract contract;
    EMaterialId material;
    int amount;
    int travelSeconds;
    ERarity rarity;
    int xp;
    int softCurrency;
    int softKeys;
    int hardKeys;
    std::optional<float> nameTagHeight = std::nullopt;
};

std::span<const SStoryTaskRow> StoryTasksOfAmerica();
std::span<const SStoryTaskRow> StoryTasksOfEurope();
std::span<const SStoryTaskRow> StoryTasksOfAsia();

} // namespace tramvik
