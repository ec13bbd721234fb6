#include "menus/negotiation/deal/StandaloneDeliveryMiniGameContent.h"

#include "art/kit/Kit.h"
#include "menus/negotiation/deal/AttemptMaterialAnimationManager.h"
#include "menus/negotiation/deal/DeliveryCurrencyField.h"
#include "menus/negotiation/deal/DeliveryGameplayViewer.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialCard.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialsPanel.h"
#include "menus/negotiation/deal/DeliveryTierAdvisor.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

CStandaloneDeliveryMiniGameContent& CStandaloneDeliveryMiniGameContent::Build(GameObject& root) {
    constexpr float ClientWidth = 320;
    constexpr float ShelfHeight = 150;
    auto& screen = root.Add<CStandaloneDeliveryMiniGameContent>();
    const auto page = kit::Node(root).Fill();
    const auto columns = page.Row("Columns", theme::GapLarge).Fill();

    const auto client = columns.Column("Client", theme::Gap).Width(ClientWidth);
    screen.deliveryTierAdvisor = client.Part<CDeliveryTierAdvisor>("Advisor").Grow();
    screen.currencyField = client.Part<CDeliveryCurrencyField>("Patience");

    const auto dock = columns.Column("Dock", theme::Gap).Grow();
    screen.gameplayViewer = dock.Box("Yard").Grow().Part<CDeliveryGameplayViewer>("Attempts").Fill();
    screen.selectedMaterialsPanel =
        dock.Box("Ramp").Height(ShelfHeight).Part<CDeliverySelectedMaterialsPanel>("Shelf").Fill();

    screen.hintButton = client["Client"].Part<CHintButton>("Help", ECustomPlayerData::None).At(anchor::TopRight);
    screen.attemptMaterialAnimationManager = page.Part<CAttemptMaterialAnimationManager>("Flights").Fill();
    return screen;
}

} // namespace tramvik
