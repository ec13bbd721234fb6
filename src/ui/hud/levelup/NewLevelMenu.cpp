/*
 * Fills the level-up menu with a level's rewards and unlocks, and passes the claim on to the
 * player's progress. Set stores the request and queues the menu; Fill runs when its turn comes and
 * also records which tiles the reward particles start from. OnClaim uses those starts, so it
 * relies on Fill having run. The same menu object serves level after level, which is why tiles,
 * scroll position and callbacks are reset between uses.
 */
#include "ui/hud/levelup/NewLevelMenu.h"

#include "art/kit/Icons.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/text/Label.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

/// Where the rewards fly from.
struct CNewLevelMenu::SParticleStarts {
    // Keyed by currency, with the tile that shows it.
    CPlayerDataProgressManager::CurrencySources currencies;
    // One entry for each material tile, not for each material: merged materials share the entry of
    // the first.
    std::vector<CPlayerDataProgressManager::SMaterialSource> materials;
};

CLevelUnlockData::CLevelUnlockData(EUnlockType type, int id, int count) : Type(type), Id(id), Value(count) {
    using ECard = CLevelUpUnlockVisual::ECard;
    // Regions and the evolution have cards of their own; a factory, a material or a building gets
    // the plain one.
    TemplateTypeIndex = ToUnderlying(type == EUnlockType::Region      ? ECard::Region
                                     : type == EUnlockType::Evolution ? ECard::Evolution
                                                                      : ECard::Plain);
}

void CLevelUpUnlockVisual::Set(const std::shared_ptr<CLevelUnlockData>& data) {
    typeText->SetText(Tr(Format("LevelUpMenu.Unlock.Type.{0}", ToUnderlying(data->Type))));
    buildingCount->SetText(data->Type == EUnlockType::Building ? CValueFormatter::ToStringTimes(data->Value) : "");
    // The id is a bare int, so each case casts it back to its enum, and that type picks the
    // matching SpriteOf and NameOf.
    const auto show = [this](auto id) { Show(SpriteOf(id), NameOf(id)); };
    switch (data->Type) {
    case EUnlockType::Region:
        return show(static_cast<ERegion>(data->Id));
    case EUnlockType::Building:
        return show(static_cast<ECityBuildingId>(data->Id));
    case EUnlockType::Material:
        return show(static_cast<EMaterialId>(data->Id));
    case EUnlockType::Factory:
        return show(static_cast<EFactoryBuildingId>(data->Id));
    case EUnlockType::Evolution:
        return Show(IconSprite({.emoji = "🚛", .badge = "🌟"}), Tr("LevelUpMenu.Evolution"));
    case EUnlockType::None:
        break;
    }
    // Reached for None, and for a value that the switch does not list.
    throw Exception(Format("The level-up menu cannot show what a level unlocks: {0}", data->Type));
}

void CLevelUpUnlockVisual::Show(const SpritePtr& picture, const std::string& name) {
    icon->SetSprite(picture);
    title->SetText(name);
}

void CLevelUpRewardVisual::Set(ECurrency currency, int count) {
    Show(SCurrency{currency, count});
}

void CLevelUpRewardVisual::SetMaterial(EMaterialId material, int count) {
    Show(SMaterial{material, count});
}

void CLevelUpRewardVisual::SetEvolution(int count) {
    Show({nullptr, count});
    // Must follow Show, which switches these graphics off for every kind of reward.
    evolutionGraphics->SetActive(true);
}

void CLevelUpRewardVisual::SetSpecial(int count) {
    Show({IconSprite("🧰"), count});
}

void CLevelUpRewardVisual::Show(const SRewardLook& look) {
    evolutionGraphics->SetActive(false);
    // Kept so that SetRewards can read it back when it adds another material to the same tile.
    amount = look.amount;
    tile->Show(look);
    Object().SetActive(true);
}

// Gathers everything that opens at exactly this level, in the order in which the cards are listed:
// materials, factories, buildings, evolution, regions. OnClaim calls it too, to find the regions,
// so a change here also affects what is claimed.
CLevelUpUnlocksPool::Items CNewLevelMenu::GetUnlocksForLevel(int level) {
    CLevelUpUnlocksPool::Items unlocks;
    const auto add = [&](EUnlockType type, auto id, int count = 0) {
        unlocks.push_back(std::make_shared<CLevelUnlockData>(type, static_cast<int>(id), count));
    };
    for (const CConfigStaticMaterialItem* material : CConfigStatic::Materials().GetAllMaterialsByRegion()) {
        // Evolution items get no material card; the evolution has a single card, added below at
        // its minimum level.
        if (material->UnlockLevel == level && material->SpecialItemType != ESpecialItemType::Evolution) {
            add(EUnlockType::Material, material->MaterialId);
        }
    }
    for (const EFactoryBuildingId factory : CConfigStatic::Factories().GetFactoriesOnLevel(level)) {
        add(EUnlockType::Factory, factory);
    }
    for (const auto& [building, count] : CConfigStatic::CityBuildingsLevel().GetAllBuildingsOnLevel(level, false)) {
        add(EUnlockType::Building, building, count);
    }
    if (level == CConfigStaticVehicleEvolution::MinEvolutionLevel) {
        // The id is a filler, as the card for this type does not read it.
        add(EUnlockType::Evolution, 0);
    }
    for (const CConfigStaticRegionItem& region : CConfigStatic::Regions().GetAllRegions()) {
        if (region.RequiredPlayerLevel == level) {
            add(EUnlockType::Region, region.Region);
        }
    }
    return unlocks;
}

void CNewLevelMenu::Construct(CPlayerDataProgressManager& progress, Container& container) {
    playerDataProgressManager = progress;
    diContainer = container;
}

void CNewLevelMenu::Set(int level, Action<> claimed, Action<> opened) {
    // Arms the claim button again for this request; OnClaim disarms it.
    active = true;
    currentLevel = level;
    onClaim = std::move(claimed);
    // Added to a list rather than stored alone, so a second request before the menu has opened
    // does not drop the first one's callback.
    onOpenEnd.push_back(std::move(opened));
    // Filled when its turn comes: it may still be closing with the level before.
    manager->OpenMenu(GetMenuId(), Bind(this, [this] { Fill(currentLevel); }));
}

void CNewLevelMenu::Fill(int level) {
    levelNumber->SetText(std::to_string(level));
    rays->Tween();
    SetRewards();
    if (unlocksPool) {
        // All that a level unlocks so early is made or built there.
        unlocksHeading->SetText(
            Tr(playerDataProgressManager->IsCityOpen() ? "LevelUpMenu.Unlocks" : "LevelUpMenu.Unlocks.CityClosed"));
        unlocksPool->Init(*diContainer, GetUnlocksForLevel(level));
        unlocksPool->SetActive(true);
        // The list is reused, so it would otherwise open where the player last left it.
        unlocksPool->GetScrollRect().SetNormalizedPosition(AxisX, 0);
    }
}

void CNewLevelMenu::SetRewards() {
    // A fresh set for each filling. It exists even when the level has no reward, so OnClaim can
    // then pass on empty starts.
    particleStarts = std::make_shared<SParticleStarts>();
    for (const Ref<CLevelUpRewardVisual>& visual : rewardVisuals) {
        // A level with fewer rewards than the one before would otherwise still show the old tiles.
        visual->Object().SetActive(false);
    }
    const CConfigStaticLevelReward* reward = CConfigStatic::Profile().GetLevelReward(currentLevel);
    if (!reward) {
        return;
    }
    size_t used = 0;
    for (const SCurrency& currency : reward->Currencies) {
        // Tiles are handed out in order, currencies first. Having more rewards than tiles makes
        // at() throw.
        CLevelUpRewardVisual& visual = *rewardVisuals.at(used++);
        visual.Set(currency.Id, currency.Value);
        particleStarts->currencies[currency.Id] = visual.GetRectTransform();
    }

    CLevelUpRewardVisual* evolution = nullptr;
    CLevelUpRewardVisual* special = nullptr;
    for (const CMaterialLevelReward& material : reward->Materials) {
        const ESpecialItemType type =
            RequireRow(CConfigStatic::Materials().GetMaterial(material.Id), material.Id).SpecialItemType;
        CLevelUpRewardVisual* own = nullptr;
        // A reference to one of three pointers. The one for ordinary items is new and null on each
        // pass, so each of them takes its own tile; the other two outlive the pass, so evolution
        // items share one tile and the remaining special items share another.
        CLevelUpRewardVisual*& visual = type == ESpecialItemType::None        ? own
                                        : type == ESpecialItemType::Evolution ? evolution
                                                                              : special;
        // Special items of 2 and then 3 give one tile: the first pass takes it and shows 2, the
        // second reads that 2 back and shows 5.
        const int total = material.Amount + (visual ? visual->Amount() : 0);
        if (!visual) {
            visual = rewardVisuals.at(used++).Get();
            particleStarts->materials.push_back({material.Id, type, visual->GetRectTransform()});
        }
        // By now the pointer is set, so it equals this one only if it refers to it; for a special
        // item both this one and the evolution comparison fail.
        if (visual == own) {
            visual->SetMaterial(material.Id, total);
        } else if (visual == evolution) {
            visual->SetEvolution(total);
        } else {
            visual->SetSpecial(total);
        }
    }
}

void CNewLevelMenu::OnClaim() {
    // Only the first press counts; later ones do nothing until Set is called again.
    if (!std::exchange(active, false)) {
        return;
    }
    // The claim is given the highest region reached: the larger of what is unlocked already and
    // what this level opens. It relies on the order of the enum's values.
    ERegion maxRegion = playerDataProgressManager->HighestUnlockedRegion();
    for (const auto& unlock : GetUnlocksForLevel(currentLevel)) {
        if (unlock->Type == EUnlockType::Region) {
            maxRegion = std::max(maxRegion, static_cast<ERegion>(unlock->Id));
        }
    }
    // Before the claim, whose listeners may ask for the next level's menu at once.
    QueuCloseThisMenu();
    // Emptied before the call, so a callback that a new Set stores during the claim stays in place
    // and this one runs once.
    std::exchange(onClaim, {})();
    playerDataProgressManager->RequestClaimLevel(maxRegion, currentLevel, particleStarts->currencies,
                                                 particleStarts->materials);
}

void CNewLevelMenu::MenuOpenEnd() {
    CTweenerExtensions::TryTween(*claimButtonTween);
    confetti->Play();
    // The list is moved out first. An action that calls Set then adds to the new list and not to
    // the one being walked, and each action runs once.
    for (const Action<>& action : std::exchange(onOpenEnd, {})) {
        action();
    }
    CMenuTramvikBase::MenuOpenEnd();
}

void CNewLevelMenu::MenuCloseEnd() {
    if (unlocksPool) {
        unlocksPool->SetActive(false);
    }
    // Ends the button's animation that MenuOpenEnd starts, so it does not run on in a closed menu.
    claimButtonTween->Stop();
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
