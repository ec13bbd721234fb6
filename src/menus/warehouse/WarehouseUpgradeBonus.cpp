/*
 * Shows a button with the total bonus capacity and, on a tap, a popup with the sources behind it.
 * The button reads its total from the materials manager, whereas ShowPopup gathers each source
 * separately from player data and config. The popup reports through onHide that it is closing, and
 * the button then turns its arrow back. Init has to link the two before the first tap.
 */
#include "menus/warehouse/WarehouseUpgradeBonus.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/passes/ConfigStaticBattlePassBonus.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "protocol/ids/BattlePassType.h"
#include "protocol/ids/League.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CWarehouseUpgradeBonusListTemplate& CWarehouseUpgradeBonusListTemplate::Build(GameObject& root) {
    auto& row = root.Add<CWarehouseUpgradeBonusListTemplate>();
    const auto column = kit::Node(root).Column(theme::GapSmall);
    const auto source = column.Row("Source", theme::Gap);
    row.icon = source.Icon("Icon", theme::IconMedium);
    row.bonusValue = source.Label("Value", theme::Strong.Left().Colored(theme::Confirm)).MinWidth(96);
    row.bonusSource = source.Label("Name", theme::Body.Left());
    row.line = kit::Divider(column);
    return row;
}

void CWarehouseUpgradeBonusListTemplate::Repaint(const SWarehouseUpgradeBonusListTemplateData& data) {
    // A source may come without a sprite, and the image is then switched off.
    icon->SetEnabled(data.Icon != nullptr);
    icon->SetSprite(data.Icon);
    bonusValue->SetText(Format("+{0}", data.BonusValue));
    bonusSource->SetText(data.LocalizedDescription);
    // Rows are pooled, and this one may have lost its line to HideLine in an earlier showing.
    line->SetActive(true);
    // A row from the pool can sit anywhere among its siblings. Moving it to the end makes the
    // order on screen follow the order of the Repaint calls.
    Object().SetAsLastSibling();
}

CWarehouseUpgradeBonusList& CWarehouseUpgradeBonusList::Build(GameObject& root) {
    auto& list = root.Add<CWarehouseUpgradeBonusList>();
    list.BuildPanel(root);
    list.InitPool(Template<CWarehouseUpgradeBonusListTemplate>("Bonus", &CWarehouseUpgradeBonusListTemplate::Build), 4);
    return list;
}

void CWarehouseUpgradeBonusList::ShowPopup(RectTransform& target, CPlayerDataManagerFacade& facade) {
    using enum EBattlePassType;
    // Rows otherwise go back only when hiding has ended, so a popup opened again before that would
    // list its sources twice.
    pool->ReturnAllRunningInstances();
    // Sources that give nothing take no row. The id completes the text key: "LeagueBonus" becomes
    // "WarehouseMenu.Upgrade.PopupList.LeagueBonus".
    const auto add = [this](const Picture& icon, int value, const char* id) {
        if (value > 0) {
            pool->Get().item.Repaint({icon.sprite, value, Tr(Format("WarehouseMenu.Upgrade.PopupList.{0}", id))});
        }
    };
    const auto passBonus = [](EBattlePassType pass, bool isOwned) {
        return isOwned ? CConfigStaticBattlePassBonus::GetBonus(pass) : 0;
    };
    const ELeague league = facade.League->CurrentLeague();
    const auto& events = *facade.LiveEvents;
    // A player without a league is given 0 before the lookup, as RequireRow is meant for leagues
    // that have a row.
    add("🏆",
        league == ELeague::None
            ? 0
            : RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward.WarehouseCapacity,
        "LeagueBonus");
    add("🏅", passBonus(LeaguePass, facade.League->IsExtraPremiumEnabled()), "LeaguePassBonus");
    add("🎫", passBonus(TransportPass, facade.TransportPass->IsExtraPremiumEnabled()), "TransportPassBonus");
    // The active event is asked for its sprite only while there is one.
    add(events.IsEventActive() ? SpriteOf(events.ActiveLiveEvent()) : nullptr,
        passBonus(EventPass, events.IsBonusCapacityActive()), "EventPassBonus");
    add("🎲", passBonus(StandaloneMiniGamePass, facade.StandaloneMiniGames->Pass.IsPremiumWithBonusEnabled()),
        "StandalonePassBonus");
    // With no source at all the popup stays closed, and the check also guarantees that back() has
    // a row to return. That row is the lowest one, where a dividing line would separate nothing.
    if (!pool->AllInstancesInactive()) {
        pool->UsedItems().back()->HideLine();
        Show(target);
    }
}

CWarehouseUpgradeBonus& CWarehouseUpgradeBonus::Build(GameObject& root) {
    auto& bonus = root.Add<CWarehouseUpgradeBonus>();
    const auto button = kit::MakeButton(root, kit::Role::Special, {}, theme::SmallButtonHeight);
    bonus.arrow = OnTap(button, Bind(&bonus, &CWarehouseUpgradeBonus::OnButtonClick)).Icon("Arrow", 28, Symbol::Right);
    return bonus;
}

void CWarehouseUpgradeBonus::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CWarehouseUpgradeBonus::Init(CWarehouseUpgradeBonusList& list) {
    popupList = list;
    // This assigns the callback rather than adding to it, so a list serves one button. It runs as
    // hiding starts, which lets the arrow turn while the popup closes.
    list.onHide = Bind(this, [this] { TweenArrow(false); });
}

void CWarehouseUpgradeBonus::Set() {
    const int bonus = facade->Materials->GetTotalWarehouseBonusCapacity();
    Object().SetActive(bonus > 0);
    Object().Get<kit::ButtonFace>().SetCaption(Tr("WarehouseMenu.Upgrade.Bonus", bonus));
}

void CWarehouseUpgradeBonus::OnButtonClick() {
    popupList->ShowPopup(GetRectTransform(), *facade);
    TweenArrow(true);
}

void CWarehouseUpgradeBonus::TweenArrow(bool isPopupActive) {
    // A tween still running from the last tap would fight the new one over the same scale. A scale
    // of -1 mirrors the arrow.
    tweens::Kill(*arrow);
    tweens::ScaleX(*arrow, isPopupActive ? -1.f : 1.f, 0.5f);
}

} // namespace tramvik
