#include "menus/factory/UiMenuFactoryFactoryButtons.h"

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "menus/factory/UiMenuFactory.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>

namespace tramvik {

void CUiMenuFactoryFactoryButton::SetData(const CConfigStaticFactoryItem& factory, bool unlocked,
                                          bool setActiveDivider) {
    factoryId = factory.Id;
    unlockLevel = factory.UnlockLevel;
    isUnlocked = unlocked;
    Object().SetName(Format("{0}", factoryId));
    dividerGraphics->SetActive(setActiveDivider);
    lockGraphics->SetActive(!isUnlocked);
    icon->SetSprite(SpriteOf(factoryId));
    product->SetSprite(SpriteOf(factory.FactoryMaterials.front().Id));
    unlockLevelText->SetText(Tr("BuildingDetail.Tab.Upgrade.LevelMax", unlockLevel));
    SetNumberIcons();
}

void CUiMenuFactoryFactoryButton::SetNumberIcons() {
    using SClone = CConfigStaticFactories::SClone;
    const bool isClone = std::ranges::count(CConfigStaticFactories::CloneFactories, factoryId, &SClone::Clone) > 0;
    const bool isCloned = std::ranges::count(CConfigStaticFactories::CloneFactories, factoryId, &SClone::Original) > 0;
    numIcons[0]->SetActive(isClone || isCloned);
    numIcons[1]->SetActive(isClone);
}

void CUiMenuFactoryFactoryButton::SetIsSelected(bool state) {
    isSelected = state;
    backgroundGraphics->SetActive(state);
}

void CUiMenuFactoryFactoryButton::button_SelectFactory() {
    if (isSelected) {
        return;
    }
    if (isUnlocked) {
        factoryMenu->SetFactoryAnimated(factoryId, EFactoryOpenSource::BottomPanel);
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(factoryId), unlockLevel);
    }
}

void CUiMenuFactoryFactoryButtons::Construct(CPlayerDataProgressManager& progress) {
    playerDataProgressManager = progress;
}

void CUiMenuFactoryFactoryButtons::Init(CUiMenuFactory& menu) {
    factoryMenu = menu;
    buttonsPool.emplace(Template<CUiMenuFactoryFactoryButton>("Factory", &CUiMenuFactoryFactoryButton::Build), 2,
                        scrollRect->Content()->Object());
}

void CUiMenuFactoryFactoryButtons::OnMenuOpenStart() {
    playerDataProgressManager->OnSeenLevelChanged.AddListener(
        Bind(this, &CUiMenuFactoryFactoryButtons::OnLevelChanged));
    // Scrolling to the selected button needs the bar's width.
    Layout::RebuildNow(factoryMenu->GetRectTransform());
    Repaint();
}

void CUiMenuFactoryFactoryButtons::OnMenuCloseEnd() {
    playerDataProgressManager->OnSeenLevelChanged.RemoveListener(
        Bind(this, &CUiMenuFactoryFactoryButtons::OnLevelChanged));
}

void CUiMenuFactoryFactoryButtons::Repaint() {
    const auto& table = CConfigStatic::Factories();
    std::vector<EFactoryBuildingId> factories = table.GetAllFactories();
    std::ranges::stable_sort(factories, {}, [&](EFactoryBuildingId id) { return table.GetFactory(id)->UnlockLevel; });

    buttonsPool->ReturnAllRunningInstances();
    float width = 0;
    for (const EFactoryBuildingId id : factories) {
        const CConfigStaticFactoryItem& factory = *table.GetFactory(id);
        const bool isUnlocked = playerDataProgressManager->LastSeenLevel() >= factory.UnlockLevel;
        CUiMenuFactoryFactoryButton& button = buttonsPool->Get().item;
        button.Init(*factoryMenu);
        button.SetData(factory, isUnlocked, isUnlocked && id != factories.back());
        button.GetRectTransform().SetAnchoredPosition({width, 0});
        width += CUiMenuFactoryFactoryButton::Size.x;
        if (!isUnlocked) {
            break;
        }
    }
    scrollRect->Content()->SetWidth(width);
    UpdateSelectedFactory();
}

void CUiMenuFactoryFactoryButtons::UpdateSelectedFactory() {
    for (CUiMenuFactoryFactoryButton* button : buttonsPool->UsedItems()) {
        const bool isShown =
            factoryMenu->CurrentFactory && factoryMenu->CurrentFactory->BuildingId() == button->FactoryId();
        button->SetIsSelected(isShown);
        if (isShown) {
            OnCellSelected(*button);
        }
    }
}

void CUiMenuFactoryFactoryButtons::OnCellSelected(const CUiMenuFactoryFactoryButton& cell) {
    RectTransform& content = *scrollRect->Content();
    const float left = cell.GetRectTransform().AnchoredPosition().x;
    const float leastScroll = left + CUiMenuFactoryFactoryButton::Size.x - scrollRect->Viewport().Width();
    const float scroll = std::min(std::max(-content.AnchoredPosition().x, leastScroll), left);
    tweens::Kill(content);
    tweens::AnchoredMoveX(content, -scroll, 0.1f);
}

} // namespace tramvik
