#pragma once

#include "art/kit/Kit.h"
#include "platform/di/Container.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"
#include "ui/guidance/GoToButton.h"
#include "ui/hud/levelup/RankNotification.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/dropdowns/DropdownMenus.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/lists/UiCarousel.h"
#include "ui/widgets/lists/UiPooledLayout.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/tabs/TabMenuBase.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/SimpleInfoButton.h"

namespace tramvik {

class Label;

struct CNumberData : CUiPoolData {
    int number = 0;
};

class CNumberCard final : public UiComponent, public IUiPooledLayoutObject<CNumberData> {
public:
    static CNumberCard& Build(GameObject& root) {
        auto& card = root.Add<CNumberCard>();
        card.label = kit::Card(root).Label("Number", theme::Heading);
        return card;
    }

    void Set(const std::shared_ptr<CNumberData>& data) override { label->SetText(Format("No. {0}", data->number)); }

private:
    Ref<Label> label;
};

class CPlainRow final : public UiComponent, public IUiSimplePoolObject {
public:
    static CPlainRow& Build(GameObject& root) {
        kit::Node(root).Size(600, 90).Paint(theme::Card);
        return root.Add<CPlainRow>();
    }
};

/// A long list, a page of widgets and a locked tab.
class CSampleMenu final : public CTabMenuBase, public IUnderlayMenu {
public:
    static constexpr int ItemCount = 500;

    static CSampleMenu& Build(GameObject& root) {
        auto& menu = root.Add<CSampleMenu>();
        const auto window = kit::Window(root, kit::Literal("Samples"));
        menu.UseWindow(window);
        const auto bar = kit::TabBar(window.body);
        const auto pages = window.body.Box("Pages").Grow();

        const auto list = kit::ScrollArea(pages, "Numbers");
        list.content.Grid({280, 140});
        menu.list = list.view.Add<CUiPooledLayout<CNumberData>>();
        menu.list->pooledObjectTemplates = {Template<CNumberCard>("NumberCard", &CNumberCard::Build)};
        menu.AddTab(kit::Tab(bar, "ListTab", kit::Literal("List")), list.view);
        menu.AddTab(kit::Tab(bar, "WidgetsTab", kit::Literal("Widgets")), BuildWidgets(pages));
        menu.AddTab(kit::Tab(bar, "LockedTab", kit::Literal("Later")), pages.Box("LockedPage"));
        menu.tabs.back().Button->SetIsLocked(true);
        return menu;
    }

    void Construct(Container& container) {
        CUiPooledLayout<CNumberData>::Items items;
        for (int number = 1; number <= ItemCount; ++number) {
            items.emplace_back(std::make_shared<CNumberData>())->number = number;
        }
        list->Init(container, items);
        list->SetActive(true);
    }

    template <class T> T& Widget() const { return *Object().FindInChildren<T>(Inactive::Include); }

    Ref<CUiPooledLayout<CNumberData>> list;

private:
    static kit::Node BuildWidgets(kit::Node pages) {
        const auto page = pages.Column("Widgets", theme::GapLarge);
        const auto buttons = page.Row("Buttons", theme::GapLarge);
        buttons.Part<CDropdownMenuLanguages>("Languages");
        buttons.Part<CPriceButton>("Price", kit::Role::Spend);
        buttons.Part<CAdButton>("Ad");
        buttons.Part<CGoToButton>("GoTo");
        buttons.Part<CSimpleInfoButton>("Info", "ExitDialog.Content");
        buttons.Part<CHintButton>("Hint", ECustomPlayerData::RarityHintSeen);

        const auto pictures = page.Row("Pictures", theme::GapLarge);
        for (const EMaterialId material : {EMaterialId::Coal, EMaterialId::PlaneEngine5}) {
            pictures.Part<CUiMaterialWrapper>("Material", 128.f).Get<CUiMaterialWrapper>().Set(material);
        }
        pictures.Part<CUiRarityIconWithBg>("Rarity", 64.f).Get<CUiRarityIconWithBg>().SetRarity(ERarity::Epic);
        pictures.Part<CUiRegionIcon>("Region", 64.f).Get<CUiRegionIcon>().SetRegionNumber(3);
        pictures.Part<CUiLockAnim>("Padlock", 88.f);
        pictures.Part<CUiLastChanceSticker>("Sticker");
        pictures.Part<CRankNotification>("Rank");
        pictures.Label("Countdown", theme::Strong).Add<CUiCountdown>();

        auto& carousel = page.Part<CUiCarousel>("Carousel").Size(600, 260).Get<CUiCarousel>();
        for (const char* name : {"One", "Two", "Three"}) {
            kit::Card(carousel.AddPage(name)).Label("Caption", theme::Title, kit::Literal(name));
        }
        return page;
    }
};

/// Asks for whatever the test puts into `costs`.
class CSampleCostsDialog final : public CDialogWithRequirementsBase {
public:
    static CSampleCostsDialog& Build(GameObject& root) {
        auto& menu = root.Add<CSampleCostsDialog>();
        menu.UseRequirements(kit::Dialog(root, kit::Literal("Costs"), 1100), 4, kit::Literal("Build"),
                             EAdType::BuySpecialItemVehicleRepair);
        return menu;
    }

    bool IsDirectPurchase() const override { return true; }
    using CDialogWithRequirementsBase::SetRequirements;

    int confirmations = 0;

private:
    void Confirm() override { ++confirmations; }
};

} // namespace tramvik
