#include "menus/negotiation/StandaloneGameplayTabContent.h"

#include "menus/negotiation/StandaloneMiniGamesMenu.h"
#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"
#include "menus/negotiation/pass/StandaloneMiniGamePointsDisplay.h"
#include "platform/di/Container.h"
#include "platform/scene/Template.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"

namespace tramvik {

namespace {

CBaseStandaloneMiniGameContent& BuildScreen(GameObject& root, EStandAloneMiniGame game) {
    switch (game) {
    case EStandAloneMiniGame::DeliveryNegotiation:
        return CStandaloneDeliveryMiniGameContent::Build(root);
    default:
        throw Exception(Format("The stand-alone mini-game {0} has no screen", game));
    }
}

} // namespace

void CBaseStandaloneMiniGameContent::Init(CPlayerDataStandaloneMiniGamesManager& manager,
                                          CStandaloneMiniGamePointsDisplay& pointsDisplay) {
    Manager = manager;
    PointsDisplay = pointsDisplay;
}

CStandaloneGameplayTabContent& CStandaloneGameplayTabContent::Build(GameObject& root) {
    return root.Add<CStandaloneGameplayTabContent>();
}

void CStandaloneGameplayTabContent::Construct(CPlayerDataStandaloneMiniGamesManager& manager, Container& container) {
    miniGamesManager = manager;
    diContainer = container;
}

void CStandaloneGameplayTabContent::Init(CMenuBase& menu) {
    CTabContent::Init(menu);
    const Template<CBaseStandaloneMiniGameContent> screen("Screen", &BuildScreen,
                                                          miniGamesManager->CurrentMiniGameId());
    GameObject& object = screen.InstantiateObject(&Object());
    diContainer->InjectTree(object);
    currentMiniGame = object.Get<CBaseStandaloneMiniGameContent>();
    auto& seasonMenu = dynamic_cast<CStandaloneMiniGamesMenu&>(menu);
    currentMiniGame->Init(*miniGamesManager, seasonMenu.CurrencyDisplay());
    menu.AddMenuParts(object.FindAllInChildren<IMenuPart>());
    seasonMenu.OnGameFinished += Bind(currentMiniGame.Get(), &CBaseStandaloneMiniGameContent::OnGameFinished);
}

void CStandaloneGameplayTabContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    if (currentMiniGame) {
        currentMiniGame->SetActive(state);
    }
}

} // namespace tramvik
