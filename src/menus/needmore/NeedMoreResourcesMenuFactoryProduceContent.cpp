#include "menus/needmore/NeedMoreResourcesMenuFactoryProduceContent.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <algorithm>

namespace tramvik {

namespace {

using CollectItem = CNeedMoreResourcesMenuCollectFactoryProduceItem;

std::vector<EFactoryBuildingId> FactorySourcesOf(EMaterialId material) {
    const EFactoryBuildingId maker = CConfigStatic::Factories().GetFactoryThatCanMake(material);
    if (maker == EFactoryBuildingId::None || material == EMaterialId::Mail) {
        return {};
    }
    const auto& mail = CConfigStaticFactories::MailFactories;
    return CConfigStaticFactories::IsMailFactory(maker) ? std::vector(mail.begin(), mail.end()) : std::vector{maker};
}

} // namespace

CollectItem& CollectItem::Build(GameObject& root) {
    auto& item = root.Add<CollectItem>();
    kit::MakeButton(root, kit::Role::Confirm, {}, theme::SmallButtonHeight).Add<CTweener>(tweenAssets::Pulse());
    root.Get<Button>().OnClick.AddListener(Bind(&item, &CollectItem::Claim));
    return item;
}

void CollectItem::Construct(CPlayerDataFactoriesManager& factories, CPulseController& pulses) {
    factoriesManager = factories;
    pulseController = pulses;
}

void CollectItem::SetData(EFactoryBuildingId factory, const SFactoryMaterial& unit) {
    factoryId = factory;
    targetMaterial = unit;
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetIcon(SpriteOf(unit.Id, EImageSize::L_or_Xl));
    face.SetCaption(CValueFormatter::ToStringTimes(
        RequireRow(CConfigStatic::Factories().GetFactory(factory), factory).GetFactoryMaterial(unit.Id)->Amount));
}

void CollectItem::Claim() {
    // A second tap can come before the menu has started to close.
    if (!factoriesManager->GetOrAddFactory(factoryId).GetFactoryMaterial(targetMaterial.Guid)) {
        return;
    }
    if (factoriesManager->RequestFactoryCollect(factoryId, targetMaterial.Guid, &GetRectTransform(),
                                                EFactoryClaimSource::GetMore) == EFactoryErrorState::WarehouseFull) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
        return;
    }
    onClaimDone();
}

CNeedMoreResourcesMenuFactoryProduceContent& CNeedMoreResourcesMenuFactoryProduceContent::Build(GameObject& root) {
    constexpr int CollectItemCount = 4;
    auto& content = root.Add<CNeedMoreResourcesMenuFactoryProduceContent>();
    const auto line = kit::Card(kit::Node(root).Column()).Row(theme::Gap).Pad(theme::GapLarge, theme::Gap);
    line.Label("Title", theme::Caption.Left().Wrapped(), "NeedMoreResources.InFactory").Grow();
    content.infoText = line.Label("Info", theme::Strong);
    for (int i = 0; i < CollectItemCount; ++i) {
        content.collectItems.push_back(line.Part<CollectItem>("Collect"));
    }
    return content;
}

void CNeedMoreResourcesMenuFactoryProduceContent::Construct(CPlayerDataFactoriesManager& factories) {
    factoriesManager = factories;
}

void CNeedMoreResourcesMenuFactoryProduceContent::Init(const Action<>& onClaimDone) {
    for (const auto& item : collectItems) {
        item->onClaimDone = onClaimDone;
    }
}

void CNeedMoreResourcesMenuFactoryProduceContent::TryShow(EMaterialId material) {
    const std::vector<EFactoryBuildingId> factorySources = FactorySourcesOf(material);
    Object().SetActive(!factorySources.empty());
    size_t offered = 0;
    bool isQueued = false;
    for (const EFactoryBuildingId id : factorySources) {
        const CFactoryDataPrototype factory = factoriesManager->GetOrAddFactory(id).GetPrototype();
        isQueued |= std::ranges::count(factory.MaterialsInQueue, material, &SFactoryMaterial::Id) > 0;
        for (const SFactoryMaterial& unit : factory.MaterialsInFinalState) {
            if (unit.Id == material && offered < collectItems.size()) {
                collectItems[offered++]->SetData(id, unit);
            }
        }
    }
    for (size_t i = 0; i < collectItems.size(); ++i) {
        collectItems[i]->Object().SetActive(i < offered);
    }
    infoText->Object().SetActive(offered == 0);
    infoText->SetText(Tr(isQueued ? "Factory.InProduction" : "SettingsMenu.Notifications.Dispatchers.Never.Title"));
}

} // namespace tramvik
