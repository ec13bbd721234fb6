/*
 * Answers questions about factories and their recipes, and prices speed-ups and queue slots. The
 * table is built once and keeps its row order, which the plain lookups and lists follow. A second
 * list holds the same ids sorted by unlock level, and paging walks that one. GetFactory leaves an
 * unknown id to the caller to check, while the methods that go through Require count on the id
 * being in the table.
 */
#include "config/factories/ConfigStaticFactories.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

constexpr float AcceleratedProductionFactor = 0.25f;
constexpr float ProductionSpeedupPricePerHour = 20.0f;
/// By the number of slots that the factory already has.
constexpr std::array QueueSlotPrices{30, 30, 90, 180, 320, 500};
constexpr int UnknownQueueSlotPrice = 1000;
constexpr int MinRecipeLookAheadLevels = 5;
constexpr int RecipeLookAheadDivisor = 8;

} // namespace

int CConfigStaticFactoryMaterial::UnlockLevel() const {
    return RequireRow(CConfigStatic::Materials().GetMaterial(Id), Id).UnlockLevel;
}

// The level limit itself still counts as accelerated. A run of 600 seconds then takes 150, and a
// fraction is rounded down: 90 seconds become 22.
std::int64_t CConfigStaticFactoryMaterial::GetProductionTime(int playerProfileLevel) const {
    if (playerProfileLevel > CConfigStaticGame::PlayerLevelUntilIsGameProgressAcceleratedFactory) {
        return ProductionTime;
    }
    return CMath::FloorToInt(AcceleratedProductionFactor * static_cast<float>(ProductionTime));
}

std::int64_t CConfigStaticFactoryMaterial::GetProductionTime(int playerProfileLevel, std::optional<float> bonus) const {
    const std::int64_t seconds = GetProductionTime(playerProfileLevel);
    // The bonus is the share of time that remains, applied after the young player's cut: 1,200
    // seconds become 300, and a bonus of 0.5 makes them 150.
    return bonus ? CMath::FloorToInt(*bonus * static_cast<float>(seconds)) : seconds;
}

const CConfigStaticFactoryMaterial* CConfigStaticFactoryItem::GetFactoryMaterial(EMaterialId materialId) const {
    return FindRow(FactoryMaterials, &CConfigStaticFactoryMaterial::Id, materialId);
}

// The table member is declared before the sorted list and so is filled first; the list is read
// from it and would break if the two declarations were swapped.
CConfigStaticFactories::CConfigStaticFactories() : allFactories(MakeRows()), factoriesByUnlockLevel(GetAllFactories()) {
    // The rows are not in unlock order, as MailFactory2 (180) stands before FoodFactory (130).
    // This sort does not keep the order of equal levels, so distinct unlock levels are what makes
    // paging predictable.
    std::ranges::sort(factoriesByUnlockLevel, {}, [this](EFactoryBuildingId id) { return Require(id).UnlockLevel; });
}

int CConfigStaticFactories::SpeedupPrice(std::int64_t seconds) {
    return CConfigStaticGame::SpeedupPriceGlobal(static_cast<int>(seconds), ProductionSpeedupPricePerHour);
}

// With one slot the next costs 30, with five it costs 500. A negative count or one above five is
// logged and priced at the fallback.
int CConfigStaticFactories::FactoryUpgradePrice(int actualSlot) {
    if (actualSlot >= 0 && actualSlot < CountOf(QueueSlotPrices)) {
        return QueueSlotPrices[actualSlot];
    }
    LogConfigError("Queue slot {0} has no price; using {1}", actualSlot, UnknownQueueSlotPrice);
    return UnknownQueueSlotPrice;
}

bool CConfigStaticFactories::IsFactoryMaterialAvailable(int playerLevel, int materialUnlockLevel) {
    // The look-ahead is 5 levels until an eighth of the player's level exceeds it, from level 48
    // on. Level 16 sees recipes up to 21, level 80 up to 90.
    return playerLevel + std::max(MinRecipeLookAheadLevels, playerLevel / RecipeLookAheadDivisor) >=
           materialUnlockLevel;
}

bool CConfigStaticFactories::IsMailFactory(EFactoryBuildingId factory) {
    return Contains(MailFactories, factory);
}

EWeekendEventBonus CConfigStaticFactories::GetWeekendBonus(EFactoryBuildingId factory) {
    return IsMailFactory(factory) ? EWeekendEventBonus::FasterProductionInMail
                                  : EWeekendEventBonus::FasterProductionInFactories;
}

const CConfigStaticFactoryItem* CConfigStaticFactories::GetFactory(EFactoryBuildingId factory) const {
    return FindRow(allFactories, &CConfigStaticFactoryItem::Id, factory);
}

const CConfigStaticFactoryItem& CConfigStaticFactories::Require(EFactoryBuildingId factory) const {
    return RequireRow(GetFactory(factory), factory);
}

bool CConfigStaticFactories::IsValidFactoryForLevel(EFactoryBuildingId factory, int level) const {
    return level >= Require(factory).UnlockLevel;
}

bool CConfigStaticFactories::IsValidMaterialFactoryForLevel(EMaterialId materialId, EFactoryBuildingId factory,
                                                            int level) const {
    // Compares the product's level only; whether the factory itself is open is for
    // IsValidFactoryForLevel to tell.
    if (const auto* recipe = Require(factory).GetFactoryMaterial(materialId)) {
        return level >= recipe->UnlockLevel();
    }
    LogConfigError("{0} has no recipe for {1}, so it cannot make it", factory, materialId);
    return false;
}

std::vector<EFactoryBuildingId> CConfigStaticFactories::GetAllFactories() const {
    return SelectColumn(allFactories, &CConfigStaticFactoryItem::Id, [](const auto&) { return true; });
}

std::vector<EFactoryBuildingId> CConfigStaticFactories::GetFactoriesUpToLevel(int level) const {
    return SelectColumn(allFactories, &CConfigStaticFactoryItem::Id,
                        [&](const auto& factory) { return factory.UnlockLevel <= level; });
}

std::vector<EFactoryBuildingId> CConfigStaticFactories::GetFactoriesOnLevel(int level) const {
    return SelectColumn(allFactories, &CConfigStaticFactoryItem::Id,
                        [&](const auto& factory) { return factory.UnlockLevel == level; });
}

// The first row with the recipe wins, so mail products yield MailFactory and not its clone. A raw
// material such as IronOre yields None.
EFactoryBuildingId CConfigStaticFactories::GetFactoryThatCanMake(EMaterialId material) const {
    for (const CConfigStaticFactoryItem& factory : allFactories) {
        if (factory.GetFactoryMaterial(material)) {
            return factory.Id;
        }
    }
    return EFactoryBuildingId::None;
}

const CConfigStaticFactoryItem& CConfigStaticFactories::GetFirst() const {
    return Require(factoriesByUnlockLevel.front());
}

const CConfigStaticFactoryItem& CConfigStaticFactories::GetNext(EFactoryBuildingId currentFactory) const {
    const auto current = std::ranges::find(factoriesByUnlockLevel, currentFactory);
    // The distance to the end is 1 for the last factory and 0 for an unknown one; both lead back
    // to the first.
    return factoriesByUnlockLevel.end() - current > 1 ? Require(*std::next(current)) : GetFirst();
}

const CConfigStaticFactoryItem& CConfigStaticFactories::GetPrevious(EFactoryBuildingId currentFactory) const {
    // An unknown factory is found at the end, which the last one precedes.
    const auto current = std::ranges::find(factoriesByUnlockLevel, currentFactory);
    return Require(current == factoriesByUnlockLevel.begin() ? factoriesByUnlockLevel.back() : *std::prev(current));
}

const CConfigStaticFactoryItem& CConfigStaticFactories::GetLast(int maxLevel) const {
    EFactoryBuildingId last = GetFirst().Id;
    // Goes through all ids in ascending order, so the last match is the latest open factory: level
    // 150 gives FoodFactory (130).
    for (const EFactoryBuildingId factory : factoriesByUnlockLevel) {
        if (IsValidFactoryForLevel(factory, maxLevel)) {
            last = factory;
        }
    }
    return Require(last);
}

} // namespace tramvik
