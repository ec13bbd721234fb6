/*
 * Collects what an upgrade needs and turns its open material requirements into concrete materials
 * and amounts. Each Add method stores a requirement both in the list of its kind and in the list
 * of all. DrawMaterials then asks the material requirements in order, passing on the materials
 * already taken. The draws keep no state: each builds a fresh generator from the seed, so the same
 * seed and configuration give the same result at every call.
 */
#include "config/buildings/CityBuildingRequirements.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

// Different factors keep the draws for material and amount apart. For building 7 and level 3,
// factor 100 with offset 0 gives 307, while factor 10000 with offset 2 gives 30009.
Random UpgradeGenerator(const SBuildingUpgradeSeed& seed, int levelFactor, int offset) {
    return Random(WrapAdd(WrapAdd(seed.BuildingGuid, WrapMul(seed.BuildingLevel, levelFactor)), offset));
}

/// Locked and banned candidates are drawn and dropped, not filtered first: the server spends draws on them too.
EMaterialId PickUpgradeMaterial(Random& random, CConfigStaticMaterials::Rows candidates,
                                const SBuildingUpgradeSeed& seed, const OrderedSet<EMaterialId>& bannedMaterials) {
    while (!candidates.empty()) {
        const auto picked = candidates.begin() + random.Next(0, CountOf(candidates));
        const CConfigStaticMaterialItem& material = **picked;
        if (material.UnlockLevel <= seed.PlayerLevelWhileBuildingUpgradeBecomesAvailable &&
            !bannedMaterials.Contains(material.MaterialId)) {
            return material.MaterialId;
        }
        // Each pass returns or removes one candidate, so the loop ends. Erasing keeps the order of
        // the rest, on which the next drawn index depends.
        candidates.erase(picked);
    }
    return EMaterialId::None;
}

/// Any unlocked material of one difficulty.
class CCityBuildingUpgradeCurrencyMaterialAuto final : public CCityBuildingUpgradeCurrencyMaterialBase {
public:
    CCityBuildingUpgradeCurrencyMaterialAuto(EObtainingDifficultyMaterial difficulty, SMinMax amount, int index)
        : materialDifficulty(difficulty), requiredValue(amount), autoMaterialIndex(index) {}

    EMaterialId GetMaterialId(const SBuildingUpgradeSeed& seed, const OrderedSet<EMaterialId>& banned) const override {
        // The position is left out of this seed, so two requirements of equal difficulty on one
        // level start with the same picks. The ban on the first result makes the second draw on to
        // another material.
        Random random = UpgradeGenerator(seed, 100, 0);
        return PickUpgradeMaterial(random, CConfigStatic::Materials().GetMaterialsByDifficulty(materialDifficulty),
                                   seed, banned);
    }

    int GetMaterialValue(const SBuildingUpgradeSeed& seed) const override {
        // The position enters here, which gives requirements of one level separate amounts. The
        // upper bound is not drawn: 33 to 57 yields at most 56.
        return UpgradeGenerator(seed, 10000, autoMaterialIndex).Next(requiredValue.min, requiredValue.max);
    }

private:
    EObtainingDifficultyMaterial materialDifficulty;
    SMinMax requiredValue;
    int autoMaterialIndex;
};

/// By chance, one of the special items for building upgrades.
class CCityBuildingUpgradeCurrencyMaterialAutoSpecialItem final : public CCityBuildingUpgradeCurrencyMaterialBase {
public:
    CCityBuildingUpgradeCurrencyMaterialAutoSpecialItem(double chance, SMinMax amount, int index)
        : generationChance(chance), requiredValue(amount), autoMaterialIndex(index) {}

    EMaterialId GetMaterialId(const SBuildingUpgradeSeed& seed, const OrderedSet<EMaterialId>& banned) const override {
        Random random = UpgradeGenerator(seed, 100, SeedOffset(seed));
        // The roll is one of 0.00 to 0.99 and passes when it equals the chance, so 0.25 lets
        // through 0 to 25, which is 26 of 100 rolls.
        if (generationChance < CMath::Round(random.Next(0, 100) / 100.0, 2)) {
            return EMaterialId::None;
        }
        const auto candidates =
            CConfigStatic::Materials().GetMaterialsBySpecialItemType(ESpecialItemType::BuildingUpgrade);
        // Goes on with the generator that made the roll; a fresh one would repeat its first number
        // and change the pick.
        return PickUpgradeMaterial(random, candidates, seed, banned);
    }

    int GetMaterialValue(const SBuildingUpgradeSeed& seed) const override {
        return UpgradeGenerator(seed, 1000, SeedOffset(seed)).Next(requiredValue.min, requiredValue.max);
    }

private:
    int SeedOffset(const SBuildingUpgradeSeed& seed) const {
        // Unlike plain materials, special items also depend on the player level here, in both the
        // roll and the amount. Player level 20 and position 3 give an offset of 23.
        return WrapAdd(seed.PlayerLevelWhileBuildingUpgradeBecomesAvailable, autoMaterialIndex);
    }

    double generationChance;
    SMinMax requiredValue;
    int autoMaterialIndex;
};

} // namespace

std::vector<SMaterial> CCityBuildingRequirements::DrawMaterials(const SBuildingUpgradeSeed& seed) const {
    OrderedSet<EMaterialId> banned;
    std::vector<SMaterial> drawn;
    for (const CityBuildingMaterialRequirement& requirement : materials) {
        const EMaterialId id = requirement->GetMaterialId(seed, banned);
        // A missed roll or an empty choice drops the requirement without a ban, so the result may
        // be shorter than the list.
        if (id == EMaterialId::None) {
            continue;
        }
        banned.Add(id);
        drawn.push_back({id, requirement->GetMaterialValue(seed)});
    }
    return drawn;
}

void CCityBuildingRequirements::AddSoftCurrency(int amount) {
    currencies.push_back({ECurrency::SoftCurrency, amount});
    allCurrencies.emplace_back(currencies.back());
}

void CCityBuildingRequirements::AddBuilding(ECityBuildingId building, int level) {
    buildings.push_back({building, level});
    allCurrencies.emplace_back(buildings.back());
}

void CCityBuildingRequirements::AddPlayerLevel(int level) {
    levels.push_back({level});
    allCurrencies.emplace_back(levels.back());
}

void CCityBuildingRequirements::AddMaterial(EObtainingDifficultyMaterial difficulty, SMinMax amount) {
    // Counts from 1 across both kinds of material requirement. Adding one earlier shifts the seeds
    // of those after it.
    const int position = CountOf(materials) + 1;
    // Both lists share this one object, whereas the other kinds are copied into the list of all.
    materials.push_back(std::make_shared<CCityBuildingUpgradeCurrencyMaterialAuto>(difficulty, amount, position));
    allCurrencies.emplace_back(materials.back());
}

void CCityBuildingRequirements::AddSpecialItem(double generationChance, SMinMax amount) {
    const int position = CountOf(materials) + 1;
    materials.push_back(
        std::make_shared<CCityBuildingUpgradeCurrencyMaterialAutoSpecialItem>(generationChance, amount, position));
    allCurrencies.emplace_back(materials.back());
}

} // namespace tramvik
