#include "menus/contracts/ContractsMenu.h"

#include "art/kit/Kit.h"
#include "menus/contracts/ContractsMenuRewardList.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "menus/contracts/ContractsTabButton.h"
#include "protocol/ids/ContractType.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/texts/UiTextEmptySpace.h"

namespace tramvik {

namespace {

const CMenuRegistration contractsMenuRegistration(EGlobalMenuId::Contracts,
                                                  Template<CContractsMenu>("Contracts", &CContractsMenu::Build),
                                                  CMenuRegistration::AlwaysPreloadMenu);

} // namespace

CContractsMenu& CContractsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CContractsMenu>();
    const auto window = kit::Window(root, "ContractsMenu.Title");
    menu.UseWindow(window);
    window.body.Column(0).Pad({.top = theme::Gap, .bottom = theme::GapSmall});

    const auto bar = kit::TabBar(window.body).Pad(theme::GapHuge, 0);
    const auto pages = window.body.Box("Pages").Grow();
    for (const EContractType type :
         {EContractType::Story, EContractType::Casual, EContractType::Vip, EContractType::League}) {
        const auto tab = kit::Tab(bar, Format("{0}Tab", type), Format("ContractsMenu.Tab.{0}", type));
        auto& button = CContractsTabButton::Build(tab, type);
        const auto page = pages.Box(Format("{0}Contracts", type)).Fill();
        menu.pools.emplace_back(CContractsMenuTabContentPoolHandler::Build(page, type, button.CountText()));
        menu.AddTab(tab, page);
    }
    menu.NoStoryContracts = pages.Part<CUiTextEmptySpace>("NoStoryContracts", "🗺️", "ContractsMenu.NoStoryContracts");
    menu.AllStoriesFinished =
        pages.Part<CUiTextEmptySpace>("AllStoriesFinished", "🏁", "ContractsMenu.AllStoriesFinished");
    kit::Node(root).Part<CContractsMenuRewardList>("RewardList");
    return menu;
}

} // namespace tramvik
