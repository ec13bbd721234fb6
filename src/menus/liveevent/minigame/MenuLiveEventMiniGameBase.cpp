#include "menus/liveevent/minigame/MenuLiveEventMiniGameBase.h"

#include "core/camera/CameraController.h"
#include "core/connection/NetworkReachability.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "engine/input/InputController.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "menus/shop/ShopMenu.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "navigation/GoToController.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/liveevents/PlayerDataManagerMiniGameMediator.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/goto/GoToShop.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

std::vector<const CMiniGameScreenRegistration*>& MiniGameScreens() {
    static std::vector<const CMiniGameScreenRegistration*> screens;
    return screens;
}

} // namespace

void CMenuLiveEventMiniGameBase::Construct(CPlayerDataManagerFacade& facade, CHintArrowController& arrows,
                                           CMenuManagerGlobal& menus, CGameModeManager& modes, CMainMenu& menu,
                                           CAdsManagerFacade& ads, CGoToController& goTo, CInputController& input,
                                           CCameraController& camera, CNetworkReachability& reachability,
                                           Container& container) {
    PlayerDataFacade = facade;
    HintArrowController = arrows;
    MenuManagerGlobal = menus;
    GameModeManager = modes;
    MainMenu = menu;
    AdsManager = ads;
    GotoController = goTo;
    InputController = input;
    CameraController = camera;
    NetworkReachability = reachability;
    DiContainer = container;
}

void CMenuLiveEventMiniGameBase::Init() {
    ParentMenu = Object().FindInParents<CMenuLiveEvent>(Inactive::Include);
    rewardsMenuButton->Init(*PlayerDataFacade, *MainMenu->MarkerManager,
                            Bind(this, &CMenuLiveEventMiniGameBase::OpenRewardsMenu));
    MenuManagerGlobal->OnMenuCloseStartCallback.AddListener(Bind(this, &CMenuLiveEventMiniGameBase::OnMenuClosed));
}

CPlayerDataLiveEventsManager& CMenuLiveEventMiniGameBase::LiveEventsManager() const {
    return *PlayerDataFacade->LiveEvents;
}

bool CMenuLiveEventMiniGameBase::IsOpen() const {
    return ParentMenu->IsActive() && ParentMenu->CurrentActiveTab() == ToUnderlying(EMenuLiveEventTab::MiniGame);
}

bool CMenuLiveEventMiniGameBase::TryShowClientOfflineDialogOnNetworkUnreachable() const {
    if (NetworkReachability->Status()) {
        return false;
    }
    CBaseGame::Instance().ErrorManager.ShowError(EErrorState::ClientOffline, Unowned([] {}));
    return true;
}

void CMenuLiveEventMiniGameBase::GetMoreTools(EMiniGame game, ECurrency tool) const {
    // The tools do not outlive the event, so nobody is sold any that could win nothing more.
    if (LiveEventsManager().MiniGameMediator.GetActiveMiniGame()->IsMiniGameComplete()) {
        CUiSimpleTooltip::Shared().ShowLocalized(game == EMiniGame::Mining ? "LiveEvent.MiniGame.Mining.Complete"
                                                                           : "LiveEvent.MiniGame.Safes.Complete");
        return;
    }
    for (const auto& set :
         PlayerDataFacade->Store->GetOffersByPlacement(EDynamicOfferPlacement::LiveEventMiniGameBoosters)) {
        if (CPlayerDataStoreManager::IsOnSale(set->First())) {
            MenuManagerGlobal->OpenMiniGameBoostersMenu(game);
            return;
        }
    }
    if (!TryGoToToolInShop(tool)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.Offerwall.NotAvailableTooltip");
    }
}

bool CMenuLiveEventMiniGameBase::TryGoToToolInShop(ECurrency tool) const {
    const auto* shop = MenuManagerGlobal->GetMenu<CShopMenu>(EGlobalMenuId::Shop);
    for (const std::string& guid : shop->SpecialOffers().GetAllOffersGuids()) {
        const auto set = PlayerDataFacade->Store->GetDynamicOfferSet(guid);
        if (set && std::ranges::count(set->First().Currencies, tool, &SCurrency::Id) > 0) {
            GotoController->DoAction(std::make_shared<CGoToShop>()->SetGoToSpecialOfferByName(set->First().OfferName));
            return true;
        }
    }
    return false;
}

RectTransform& CMenuLiveEventMiniGameBase::RewardsButtonRectTransform() const {
    return rewardsMenuButton->GetRectTransform();
}

void CMenuLiveEventMiniGameBase::OpenRewardsMenu() {
    MenuManagerGlobal->OpenLiveEventMiniGameRewardsMenu();
    MenuManagerGlobal->GetMenu<CMenuMiniGameRewards>(EGlobalMenuId::LiveEventMiniGameRewards)
        ->ScrollToLastUnlockReward();
}

void CMenuLiveEventMiniGameBase::OnMenuClosed(CMenuBase& menu) {
    if (IsOpen() && dynamic_cast<CMenuMiniGameRewards*>(&menu)) {
        rewardsMenuButton->Refresh();
    }
}

CMiniGameScreenRegistration::CMiniGameScreenRegistration(EMiniGame game, const char* emoji,
                                                         const Template<CMenuLiveEventMiniGameBase>& screen)
    : Type(game), TabIcon(emoji), Content(screen) {
    MiniGameScreens().push_back(this);
}

CMiniGameScreenRegistration::~CMiniGameScreenRegistration() {
    std::erase(MiniGameScreens(), this);
}

const CMiniGameScreenRegistration* CMiniGameScreenRegistration::Find(EMiniGame game) {
    const auto screen = std::ranges::find(MiniGameScreens(), game, &CMiniGameScreenRegistration::Type);
    return screen == MiniGameScreens().end() ? nullptr : *screen;
}

ILiveEventMiniGame* CMiniGameScreenRegistration::PlayableMiniGame(const CPlayerDataManagerMiniGameMediator& mediator) {
    return Find(mediator.ActiveMiniGame) ? mediator.GetActiveMiniGame() : nullptr;
}

} // namespace tramvik
