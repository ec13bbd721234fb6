#include "menus/vehicles/BrokenVehiclesTabContent.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/widgets/texts/UiTextEmptySpace.h"

namespace tramvik {

namespace {

using BrokenGroup = CBrokenVehiclesRegionContainerPoolData;

constexpr int BrokenRows = 2;
constexpr float BrokenTitleHeight = 36;
constexpr Vec2 BrokenStride{CVehiclesMenuItem::CardSize.x + BrokenGroup::SpacingWithCards,
                            CVehiclesMenuItem::CardSize.y + theme::GapSmall};

} // namespace

float CBrokenVehiclesRegionContainerPoolData::GetContentWidth() const {
    const int columns = std::max(1, (CountOf(VehicleItems) + BrokenRows - 1) / BrokenRows);
    return static_cast<float>(columns) * BrokenStride.x - SpacingWithCards + 2 * SideMargins;
}

void CBrokenVehiclesRegionContainerPoolData::Set(IUiSimplePoolObject* view) {
    CUiSimplePooledScrollRectData::Set(view);
    if (view) {
        dynamic_cast<CBrokenVehiclesRegionContainer&>(*view).Set(*this);
    }
}

bool CBrokenVehiclesRegionContainerPoolData::ShouldBeVisible(Vec3 min, Vec3 max) const {
    return Position.x + GetContentWidth() > min.x && Position.x < max.x;
}

CBrokenVehiclesRegionContainer& CBrokenVehiclesRegionContainer::Build(GameObject& root) {
    auto& container = root.Add<CBrokenVehiclesRegionContainer>();
    const kit::Node node(root);
    container.regionTitleText = node.Label("Title", theme::Strong.Left())
                                    .Dock(anchor::Top, BrokenTitleHeight, {.left = BrokenGroup::SideMargins});
    container.dividerLine = node.Box("Divider").Dock(anchor::Left, 4).Paint(theme::Track, theme::Round);
    return container;
}

void CBrokenVehiclesRegionContainer::Construct(Container& container) {
    diContainer = container;
}

void CBrokenVehiclesRegionContainer::Init() {
    cardsPool.Init(Template<CVehiclesMenuItem>("Vehicle", &CVehiclesMenuItem::Build), Object(), *diContainer, 0);
}

void CBrokenVehiclesRegionContainer::OnRecycle() {
    for (const Ref<CVehiclesMenuItem>& card : std::exchange(cards, {})) {
        cardsPool.Return(*card);
    }
}

void CBrokenVehiclesRegionContainer::SetLocalPosition(Vec3 position) {
    GetRectTransform().SetAnchoredPosition(Vec2(position));
}

void CBrokenVehiclesRegionContainer::Set(const CBrokenVehiclesRegionContainerPoolData& data) {
    OnRecycle();
    GetRectTransform().Place(anchor::TopLeft, Vec2(data.Position),
                             {data.GetContentWidth(), BrokenTitleHeight + BrokenRows * BrokenStride.y});
    regionTitleText->SetText(Format("{0} {1}", Tr("Generic.Region"), ToUnderlying(data.RegionId)));
    dividerLine->SetActive(data.Position.x > 0);

    for (const auto& item : data.VehicleItems) {
        const Vec2 corner = Vec2(CountOf(cards) / BrokenRows, -(CountOf(cards) % BrokenRows)) * BrokenStride;
        CVehiclesMenuItem& card = cardsPool.Get();
        const Vec2 first(BrokenGroup::SideMargins, -BrokenTitleHeight - theme::GapSmall);
        card.GetRectTransform().Place(anchor::TopLeft, corner + first, CVehiclesMenuItem::CardSize);
        card.Set(item);
        cards.emplace_back(card);
    }
}

int CBrokenVehiclesRegionContainer::AnimateContent(int step) {
    const auto delayOf = [](int index) { return static_cast<float>(index) * CVehiclesMenuItem::DropStep; };
    tweens::Kill(*regionTitleText);
    regionTitleText->SetColor(theme::Ink.WithAlpha(0));
    tweens::Fade(*regionTitleText, 1, 0.25f).SetDelay(delayOf(step) + 0.15f);
    for (const Ref<CVehiclesMenuItem>& card : cards) {
        card->StartTweenDropAnimation(delayOf(step++));
    }
    return step + 1;
}

auto CBrokenVehiclesRegionContainerPool::GroupByRegion(const CPlayerDataManagerFacade& player) -> Items {
    std::map<ERegion, CVehiclesMenuItemData::List> byRegion;
    for (const auto& vehicle : player.Vehicles->GetAllVehicles()) {
        if (vehicle->IsBroken()) {
            byRegion[vehicle->VehicleRegion()].push_back(CVehiclesMenuItemData::Of(*vehicle));
        }
    }

    Items groups;
    float left = 0;
    for (auto& [region, items] : byRegion) {
        BrokenGroup& group = *groups.emplace_back(std::make_shared<BrokenGroup>());
        group.RegionId = region;
        group.VehicleItems = std::move(items);
        CVehiclesMenuItemData::SortForDisplay(group.VehicleItems);
        group.Position.x = left;
        left += group.GetContentWidth();
    }
    return groups;
}

void CBrokenVehiclesRegionContainerPool::Set(const CPlayerDataManagerFacade& player) {
    constexpr float EndMargin = 10;
    Items groups = GroupByRegion(player);
    const float width = groups.empty() ? 0 : groups.back()->Position.x + groups.back()->GetContentWidth();
    GetScrollRect().Content()->SetWidth(width + EndMargin);
    GetScrollRect().SetNormalizedPosition(AxisX, 0);
    SetData(std::move(groups));
}

void CBrokenVehiclesRegionContainerPool::StartShowCardsAnimation() {
    int step = 0;
    for (CBrokenVehiclesRegionContainer* container : GetAllActive()) {
        step = container->AnimateContent(step);
    }
}

CBrokenVehiclesTabContent& CBrokenVehiclesTabContent::Build(GameObject& root) {
    auto& content = root.Add<CBrokenVehiclesTabContent>();
    const auto page = kit::Node(root).Fill();
    content.containersPool =
        kit::ScrollArea(page, "Regions", AxisX).view.Fill().Add<CBrokenVehiclesRegionContainerPool>();
    content.containersPool->viewTemplate =
        Template<CBrokenVehiclesRegionContainer>("Region", &CBrokenVehiclesRegionContainer::Build);
    content.noVehiclesToRepairTextField = page.Part<CUiTextEmptySpace>("Empty", "🔧", "VehicleMenu.NothingToRepair");
    return content;
}

void CBrokenVehiclesTabContent::Construct(Container& container, CPlayerDataManagerFacade& facade) {
    diContainer = container;
    playerDataFacade = facade;
}

void CBrokenVehiclesTabContent::Init(CMenuBase& menu) {
    containersPool->Init(*diContainer);
    CTabContent::Init(menu);
}

void CBrokenVehiclesTabContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    if (state) {
        RefreshContent();
    } else {
        containersPool->SetActive(false);
    }
}

void CBrokenVehiclesTabContent::RefreshContent() {
    containersPool->Set(*playerDataFacade);
    containersPool->SetActive(true);
    containersPool->StartShowCardsAnimation();
    noVehiclesToRepairTextField->SetVisible(containersPool->Data.empty());
}

} // namespace tramvik
