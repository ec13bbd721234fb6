/*
 * Writes the rows of materials, currencies and crates by walking through their ids, so a new id
 * needs no change here. Pictures and models come from lambdas that hold nothing but the id and
 * look the rest up when they are loaded. Currencies get two sets of pictures, a single piece and a
 * pile, which are spread over the places where they are shown. Crates are picked from the rewards
 * by the type of their contents.
 */
#include "art/models/ItemModels.h"
#include "art/models/Loads.h"
#include "art/models/MeshBuilder.h"
#include "art/pictures/IconLooks.h"
#include "art/pictures/Pictures.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "core/assets/rows/ConfigAuthor.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "traffic/depots/TrafficMaterial.h"

namespace tramvik {

namespace {

using Placement = ECurrencySpritePlacement;

EEvolutionGroup EvolutionGroupOf(EMaterialId id) {
    // An evolution item is named after its group, followed by its stars.
    const std::string name = EnumName(id);
    // Cuts off exactly one character, so the stars have to be a single digit: a name like `Abc2`
    // is looked up as `Abc`. A material whose shortened name is no group gets `None`.
    return ParseEnum<EEvolutionGroup>(name.substr(0, name.size() - 1)).value_or(EEvolutionGroup::None);
}

// One burst that has to be started from elsewhere: 50 a second for half a second makes about 25
// particles. They start at rest and the downward acceleration alone moves them, 0.5 * 10 * 0.5² =
// 1.25 units within their life.
void BuildPouringCargo(GameObject& root, EMaterialId id) {
    root.Add<ParticleSystem>(ParticleSettings{.duration = 0.5f,
                                              .loop = false,
                                              .playOnEnable = false,
                                              .rateOverTime = 50,
                                              .shape = {.radius = 0.4f},
                                              .life = 0.5f,
                                              .speed = 0.f,
                                              .size = {0.45f, 0.8f},
                                              .color = LookOf(id).cargoColor,
                                              .acceleration = {0, -10, 0}});
}

/// A pile for a currency that is drawn from an emoji, else the same as a single piece.
SpritePtr PaintAmountOf(ECurrency id) {
    const IconLook& look = LookOf(id);
    if (look.recipe.emoji.empty()) {
        return Pictures::Of(id);
    }
    // A copy, because `look` refers to the shared recipe that the single piece is drawn from.
    IconRecipe pile = look.recipe;
    pile.copies = 3;
    return IconSprite(pile);
}

// The rarities are flags joined into one value. Repeated drops change nothing, and a crate without
// drops gives `None`.
ERarity RaritiesIn(const CRewardGenerated& crate) {
    ERarity all = ERarity::None;
    for (const SGeneratedRarity& drop : crate.sortedRarities) {
        all |= drop.rarity;
    }
    return all;
}

} // namespace

void CConfigAuthor::WriteMaterials() {
    for (const EMaterialId id : IdsOf<EMaterialId>()) {
        const std::string name = "Material_" + EnumName(id);
        auto& material = Add<CConfigMaterial>(id);
        material.evolutionGroup = EvolutionGroupOf(id);
        material.materialImage = Images(name, [id] { return Pictures::Of(id); });
        material.nameTagImage = material.materialImage;
        material.materialParticle = Model(name + "_Pouring", [id](GameObject& root) { BuildPouringCargo(root, id); });

        // Linked once and then shared, so the cargo looks the same on every type of vehicle.
        const SBundleLink cargo = Model(name + "_Cargo", [id](GameObject& root) { CTrafficMaterial::Build(root, id); });
        for (const ETrafficVehicleType type : IdsOf<ETrafficVehicleType>()) {
            material.trafficMaterials.push_back({type, cargo});
        }
    }
}

void CConfigAuthor::WriteCurrencies(CConfigIcons& icons) {
    for (const ECurrency id : IdsOf<ECurrency>()) {
        const auto piece = Images("Currency_" + EnumName(id), [id] { return Pictures::Of(id); });
        // For a currency without an emoji this paints the same as `piece`, yet under names of its
        // own, so both sets of links are valid for all currencies.
        const auto pile = Images("CurrencyAmount_" + EnumName(id), [id] { return PaintAmountOf(id); });
        // The `GenericUnit` places and their companions show a piece, the `Generic` ones a pile.
        // Each place except `None` is listed exactly once.
        Add<CConfigCurrency>(id).spritesWithPlacements = {
            {{Placement::GenericUnit_Xs, Placement::ConfirmOverlay, Placement::VehicleDetailScrews},
             piece[0].spriteInBundle},
            {{Placement::GenericUnit_S_or_M, Placement::CrateOpeningMenuWheel, Placement::ShopRewardUnit},
             piece[1].spriteInBundle},
            {{Placement::GenericUnit_L_or_Xl, Placement::ShowcaseVehicleScrew}, piece[2].spriteInBundle},
            {{Placement::Generic_Xs, Placement::TransportPassExtraRewardSmall}, pile[0].spriteInBundle},
            {{Placement::Generic_S_or_M, Placement::LeagueFreeReward, Placement::LeagueShopItem,
              Placement::LevelUpReward, Placement::LuckyWheel, Placement::TreasureJourney, Placement::RegionPackReward,
              Placement::TransportPassReward, Placement::PopUpOfferReward},
             pile[1].spriteInBundle},
            {{Placement::Generic_L_or_Xl, Placement::TransportPassPremiumMainReward,
              Placement::TransportPassExtraRewardBig},
             pile[2].spriteInBundle}};
        icons.currencies.push_back({id, piece[0].spriteInBundle});
    }
}

void CConfigAuthor::WriteCrates() {
    // `None` needs no special care: an id without a reward, or with one that is not generated, is
    // skipped below.
    for (const ERewardId id : EnumValues<ERewardId>()) {
        const CRewardDataBase* reward = CConfigStatic::Rewards().Find(id);
        const auto* contents = reward ? reward->As<CRewardGenerated>() : nullptr;
        if (!contents) {
            continue;
        }
        const std::string name = "Crate_" + EnumName(id);
        auto& crate = Add<CConfigCrate>(id);
        crate.rarity = RaritiesIn(*contents);
        crate.crateIconLink = Image(name, EImageSize::L_or_Xl, [id] { return Pictures::OfCrate(id); });
        // The model can use the plain name because `Image` appends the size to its own. Without
        // that suffix the second of the two would link to the first one's asset.
        crate.crateOpeningPrefab =
            Model(name, [id](GameObject& root) { AddModel(root, BuildItem(Item::Chest, CrateColor(id))); });
    }
}

} // namespace tramvik
