/*
 * Turns a hit on a cell into what it finds, and answers questions about the grid of the current
 * safe. PrepareCurrentTier has to run first: it generates the sectors, builds a handler for each
 * from the stored cells and recounts the miss chance. A hit goes to the handler of its sector, may
 * fall back on the generator's special item, and then moves the miss chance for the next hit.
 * Handlers change with the hit itself, while the tier is only read here.
 */
#include "playerdata/safes/MenuSafeGridPositionLocator.h"

#include "playerdata/safes/MenuSafeLogger.h"

namespace tramvik {

std::vector<CPlayerDataSafesCellDiscovered> CellsOf(std::span<const SSafeDiscovery> discoveries) {
    std::vector<CPlayerDataSafesCellDiscovered> cells;
    for (const SSafeDiscovery& discovery : discoveries) {
        cells.push_back(discovery.Cell);
    }
    return cells;
}

// The config is held by reference and must outlive the locator.
CMenuSafeGridPositionLocator::CMenuSafeGridPositionLocator(const CConfigStaticLiveEventMiniGameSafes& safesConfig,
                                                           const ItemList<CPlayerDataSafeTier>& safes)
    : config(safesConfig), specialItemsEarlyTiers(safes) {}

const CConfigStaticSafe& CMenuSafeGridPositionLocator::Config() const {
    return config.GetSafe(tier->Tier);
}

SGrid2 CMenuSafeGridPositionLocator::GridSize() const {
    return Config().Size;
}

void CMenuSafeGridPositionLocator::PrepareCurrentTier(std::shared_ptr<const CPlayerDataSafeTier> safe, int seed) {
    tier = std::move(safe);
    if (!generator.Generate(Config(), static_cast<std::uint32_t>(seed))) {
        CMenuSafeLogger::LogError("No grid for the safe was found in the allowed number of attempts", &Random());
    }
    sectorHandlers.clear();
    for (const CKeySector& sector : generator.Sectors()) {
        sectorHandlers.emplace_back(sector, tier);
    }
    missChance.PrepareData(Config().MissChance);
    // Has to follow the loop above, since it counts finds and misses from the handlers' revealed
    // cells.
    missChance.CalculateInitialState(sectorHandlers);
}

CMiniGameSafeSectorHit CMenuSafeGridPositionLocator::TryGetItemPartOnHit(SInt2 gridPosition, EBoxHit strength) {
    const auto handler = std::ranges::find_if(
        sectorHandlers, [&](const auto& each) { return each.Sector().IsWithinSector(gridPosition); });
    if (handler == sectorHandlers.end()) {
        throw CMenuSafeLogger::GetException(Format("No sector of the safe holds the position {0}", gridPosition),
                                            Random());
    }
    // Only this copy of the strength is raised, so Discover still sees what its caller passed.
    if (handler->IsBoxAboutToBeDestroyed(gridPosition)) {
        strength = EBoxHit::Breaks;
    }
    // Runs ahead of HitPosition, so that a reward armed now can come out of this very box.
    specialItemsEarlyTiers.TryManipulateHandler(*handler, gridPosition, *tier);
    CMenuSafeSectorPosition& position = *handler->FindPosition(gridPosition);
    CMiniGameSafeSectorHit hit = handler->HitPosition(position, strength, missChance.ChanceToMiss(), Random());
    if (strength == EBoxHit::Breaks) {
        // Set only after HitPosition, whose search for room reads the revealed cells and adds this
        // one itself where it needs it.
        position.IsRevealed = true;
        if (hit.ItemPart == EMiniGameSafeItemPart::None) {
            const CStaticCfgItemWrapper specialItem = generator.SpecialItemAt(gridPosition);
            if (!specialItem.IsEmpty()) {
                position.ItemPart = hit.ItemPart = EMiniGameSafeItemPart::Part1;
                hit.StaticCfgData = specialItem;
            }
        }
    }
    // Runs after the special item is filled in, so that item raises the chance as a key part does.
    // A hit that finds nothing because the box withstands it still counts as a miss: 20 with a
    // decrease of 5 becomes 15.
    missChance.Adjust(hit.ItemPart);
    return hit;
}

SSafeDiscovery CMenuSafeGridPositionLocator::Discover(SInt2 gridPosition, EBoxHit strength) {
    const CMiniGameSafeSectorHit hit = TryGetItemPartOnHit(gridPosition, strength);
    const CSafeTierItem found = hit.GetItemHitData();
    // The manager moves the box on by one more hit, and none survives two.
    const SMiniGameSafeBox box = GetBoxData(gridPosition);
    return {{.Position = gridPosition,
             .Item = found.Id,
             .ItemPart = hit.ItemPart,
             .Rotation = hit.GetRotation(),
             .RewardId = found.Reward,
             .BoxState = strength == EBoxHit::Breaks ? safes::GetNext(box) : box},
            hit};
}

SMiniGameSafeBox CMenuSafeGridPositionLocator::GetBoxData(SInt2 position) const {
    const auto stored = tier->GetCell(position);
    // A cell without a stored record counts as an untouched box.
    return {generator.BoxTypeAt(position), stored ? stored->SafeBox.Durability : EMiniGameSafeBoxDurability::Intact};
}

bool CMenuSafeGridPositionLocator::IsPositionRevealed(SInt2 gridPosition) const {
    return tier->IsCellDestroyed(gridPosition);
}

// Reads the handlers, so a box broken a moment ago is left out even while IsPositionRevealed,
// which asks the tier, does not report it yet.
std::vector<SInt2> CMenuSafeGridPositionLocator::GetNonRevealedPositions() const {
    std::vector<SInt2> standing;
    for (const CMenuSafeGridSectorHandler& handler : sectorHandlers) {
        for (const CMenuSafeSectorPosition& position : handler.AllPositions()) {
            if (!position.IsRevealed) {
                standing.push_back(position.GridPosition);
            }
        }
    }
    return standing;
}

std::vector<CSafeTierItem> CMenuSafeGridPositionLocator::GetCompletelyRevealedKeys() const {
    std::vector<CSafeTierItem> keys;
    for (const CMenuSafeGridSectorHandler& handler : sectorHandlers) {
        if (handler.IsKeyCompletelyRevealed()) {
            keys.push_back(handler.Sector().AssignedKey.Item);
        }
    }
    return keys;
}

} // namespace tramvik
