#include "menus/buildings/BuildingsMenuItem.h"

#include "art/kit/Faces.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "menus/buildings/BuildingItemStatRow.h"
#include "menus/buildings/BuildingStatColumn.h"
#include "menus/buildings/BuildingsMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace tramvik {

namespace {

constexpr int NoFurtherLevel = std::numeric_limits<int>::max();

std::string UnlockLevelText(int level) {
    return level == NoFurtherLevel ? "N/A" : Format("{0}", level);
}

Color BackdropOf(ECityBuildingType type) {
    if (type == ECityBuildingType::Economy) {
        return theme::Sky;
    }
    return type == ECityBuildingType::Support ? theme::Mint : theme::Sand;
}

} // namespace

SPrice CBuildingsMenuItem::GetPrice(const CConfigStaticCityBuildingItem& building) {
    const int hard = CPlayerDataCityManager::GetBuildingPriceHc(building);
    return hard == building.Price.HardCurrency ? building.Price : SPrice{.HardCurrency = hard};
}

void CBuildingsMenuItem::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus,
                                   CPulseController& pulses, CHintArrowController& arrows) {
    facade = managers;
    menuManagerGlobal = globalMenus;
    pulseController = pulses;
    hintArrowController = arrows;
}

void CBuildingsMenuItem::Init() {
    parentMenu = Object().FindInParents<CBuildingsMenu>(Inactive::Include);
    facade->Currency->OnChange += Bind(this, &CBuildingsMenuItem::Refresh);
    facade->Progress->OnTutorialStateCityBuildingUpgradeChanged +=
        Bind(this, [this](ETutorialStateCityBuilding) { Refresh(); });
}

void CBuildingsMenuItem::OnRecycle() {
    isBound = false;
    showHintButton = false;
    fadeInTween.Complete();
    unlockTween.Complete();
    lockAnim->Rewind();
}

void CBuildingsMenuItem::Refresh() {
    if (isBound && data) {
        Set(data);
    }
}

void CBuildingsMenuItem::Set(const std::shared_ptr<CBuildingItemData>& item) {
    data = item;
    const auto& building = CConfigStatic::CityBuildings().RequireBuilding(data->Id);
    Object().SetName(Format("{0}", data->Id));
    backdrop->SetColor(BackdropOf(building.Type));
    title->SetText(NameOf(data->Id));
    image->SetSprite(SpriteOf(data->Id, EImageSize::L_or_Xl));
    dimensions->SetText(Format("{0}x{1}", building.Size.x, building.Size.y));
    statRows->Show(building, data->InventoryData ? std::optional(data->InventoryData->CurrentLevel) : std::nullopt);
    ShowAvailability();
}

void CBuildingsMenuItem::ShowAvailability() {
    const int owned = facade->City->GetBuildingCount(data->Id);
    const int allowed =
        CConfigStatic::CityBuildingsLevel().GetBuildingCountOnLevel(data->Id, facade->Progress->Level());
    quantityLeft->SetText(CValueFormatter::ToStringProgress(owned, allowed));
    Locked = allowed == 0;
    MaxedOut = owned >= allowed;
    SetLocked();
    SetPrice();
}

void CBuildingsMenuItem::SetLocked() {
    const auto& levels = CConfigStatic::CityBuildingsLevel();
    const int nextLevel = levels.GetNextLevelForBuilding(data->Id, facade->Progress->Level());
    const bool awaitsRoad = facade->Progress->TutorialStateCityBuilding() <= ETutorialStateCityBuilding::Started;
    const bool looksLocked = Locked || awaitsRoad;
    const bool isNew = !looksLocked && !facade->City->IsBuildingSeen(data->Id);
    if (!unlockTween.IsActive()) {
        lockCG->Object().SetActive(looksLocked || isNew);
        lockCG->SetAlpha(1);
        lockAnim->SetActiveObject(looksLocked || isNew);
        if (isNew) {
            PlayUnlock();
        }
    }
    const int shownLevel = Locked ? nextLevel : std::max(1, levels.GetBuildingUnlockLevel(data->Id));
    unlockLevel->SetText(Tr("Generic.UnlockAt", UnlockLevelText(shownLevel)));
    ShowMaxedOut(nextLevel);
    button->SetActive(!looksLocked && !MaxedOut);
}

void CBuildingsMenuItem::ShowMaxedOut(int nextLevel) {
    const bool isFull = MaxedOut && !Locked;
    const bool hasMore = nextLevel != NoFurtherLevel;
    maxedOut->SetActive(isFull);
    maxedOutOverlay->SetActive(isFull && !hasMore);
    newAtLevelText->Object().SetActive(hasMore);
    if (hasMore) {
        newAtLevelText->SetText(Tr("BuildingsMenu.Item.MaxedOut.NextLevel", nextLevel));
    }
}

bool CBuildingsMenuItem::IsFree() const {
    return facade->Progress->TutorialStateCityBuilding() < ETutorialStateCityBuilding::Done;
}

bool CBuildingsMenuItem::HasEnoughMoney() const {
    return facade->Currency->HaveCurrency({ECurrency::SoftCurrency, price.SoftCurrency}) &&
           facade->Currency->HaveCurrency({ECurrency::HardCurrency, price.HardCurrency});
}

void CBuildingsMenuItem::SetPrice() {
    auto& face = button->Get<kit::ButtonFace>();
    if (IsFree()) {
        face.HidePrice();
        face.SetCaption(Tr("Generic.Free"));
        face.SetRole(kit::Role::Confirm);
        return;
    }
    price = GetPrice(CConfigStatic::CityBuildings().RequireBuilding(data->Id));
    const bool isHard = price.SoftCurrency < price.HardCurrency;
    const ECurrency currency = isHard ? ECurrency::HardCurrency : ECurrency::SoftCurrency;
    face.SetCaption({});
    face.SetRole(isHard ? kit::Role::Spend : kit::Role::Confirm);
    face.SetPrice(SpriteOf(currency), {});
    priceDisplay->SetPrice(currency, std::max(price.SoftCurrency, price.HardCurrency));
}

void CBuildingsMenuItem::OnTapped() {
    if (parentMenu->MenuState() == EMenuState::Opened) {
        OnButtonBuy();
    }
}

void CBuildingsMenuItem::OnButtonBuy() {
    if (Locked) {
        const int level =
            CConfigStatic::CityBuildingsLevel().GetNextLevelForBuilding(data->Id, facade->Progress->Level());
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.ItemLockedTooltip", UnlockLevelText(level));
        pulseController->Pulse(EPulseTarget::Level);
    } else if (!MaxedOut && button->IsActiveSelf()) {
        Buy({});
    }
}

void CBuildingsMenuItem::Buy(const std::string& offerGuid) {
    if (IsFree() || HasEnoughMoney()) {
        parentMenu->RequestBuild(data->Id, offerGuid);
    } else if (price.SoftCurrency > 0) {
        menuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::SoftCurrency, price.SoftCurrency);
    } else {
        menuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, price.HardCurrency);
    }
}

void CBuildingsMenuItem::AnimateFadeIn(int index) {
    constexpr float Duration = 0.2f;
    fadeInTween.Complete();
    card->SetAnchoredPosition({0, 100});
    mainCG->SetAlpha(0);
    fadeInTween = tweens::Sequence(*this)
                      .AppendInterval(0.025f * static_cast<float>(index))
                      .Append(tweens::AnchoredMoveY(*card, 0, Duration))
                      .Join(tweens::Fade(*mainCG, 1, Duration));
}

void CBuildingsMenuItem::PlayUnlock() {
    facade->City->SetBuildingSeen(data->Id);
    button->GetTransform().SetLocalScale({0, 0, 1});
    const auto openPadlock = [this] {
        if (isBound && Object().IsActiveInHierarchy()) {
            lockAnim->PlayUnlockAnim();
        }
    };
    const auto punch = [this] { return tweens::PunchScale(*card, Vec3(0.05f), 0.5f, 0, 1); };
    unlockTween = tweens::Sequence(*this)
                      .AppendInterval(0.5f)
                      .AppendCallback(Bind(this, openPadlock))
                      .AppendInterval(0.7f)
                      .Append(tweens::Fade(*lockCG, 0, 0.5f))
                      .Append(tweens::Scale(button->GetTransform(), 1.0f, 0.3f))
                      .AppendCallback(Bind(this, &CBuildingsMenuItem::OnUnlocked))
                      .Append(punch())
                      .Append(punch());
}

void CBuildingsMenuItem::OnUnlocked() {
    lockCG->Object().SetActive(false);
    if (std::exchange(showHintButton, false)) {
        HighlightBuyButton();
    }
}

void CBuildingsMenuItem::HighlightBuyButton() {
    if (unlockTween.IsActive() && lockCG->Object().IsActiveSelf()) {
        showHintButton = true;
    } else {
        // Instead of a button, the card may say from which level on there is one.
        RectTransform& whenNot = Locked ? unlockLevel->GetRectTransform() : RectOf(*maxedOut);
        hintArrowController->ShowAt(button->IsActiveSelf() ? RectOf(*button) : whenNot, EArrowDirection::Down, 0);
    }
}

void CBuildingsMenuItem::DoHighlight() {
    if (!pulseTween.IsActive()) {
        HighlightBuyButton();
        PulseTwice(*card, pulseTween, 0.03f);
    }
}

void CBuildingsMenuItemStash::ShowAvailability() {
    quantityLeft->SetText(Format("{0}x", data->InventoryData->OwnedQuantity));
}

void CBuildingsMenuItemStash::OnButtonBuy() {
    parentMenu->RequestPlaceFromStash(data->InventoryData->Id);
}

} // namespace tramvik
