/*
 * Fills a bonus card from three sources: the size comes from the static booster config, the colour
 * and icon from the resources, and the texts from localisation. `Set` runs whenever the card is
 * given a bonus, and it writes all the parts that differ between bonuses, so a reused card keeps
 * nothing of the last one. The file-local helpers turn raw config values into short labels.
 */
#include "menus/weekend/WeekendMiniEventBoosterItem.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticBoosters.h"
#include "core/assets/Looks.h"
#include "core/assets/configs/ConfigEvents.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"

namespace tramvik {

namespace {

constexpr int SecondsPerMinute = 60;
constexpr int SecondsPerHour = 3600;

// `T` must be the type under which the config keeps this bonus. A bonus without a row gives a
// default value, such as 0, instead of a null dereference.
template <class T> T ValueOf(EWeekendEventBonus id) {
    const auto* row = CConfigStatic::Boosters().GetBonus<T>(id);
    return row ? row->Value : T{};
}

/// Empty for a bonus that has no size.
std::string FormatValue(EWeekendEventBonus id) {
    using enum EWeekendEventBonus;
    // Rounds instead of cutting off, as a float share such as 0.29 may come out just below 29 when
    // multiplied by 100.
    const auto percent = [](float share) { return CMath::RoundToInt(share * 100); };
    switch (id) {
    case MoreScrewsFromVehicles:
        return Format("+{0}%", percent(ValueOf<float>(id)));
    case ReducedHyperloop:
        // The config holds seconds and the division drops the remainder: 7200 gives "2h", and 5400
        // gives "1h".
        return Format("{0}h", ValueOf<int>(id) / SecondsPerHour);
    case FreeDispatcher:
        // The value of this bonus names a dispatcher, not an amount, so the label is fixed.
        // `SetIcon` reads the value.
        return "+1";
    case FasterDiscard:
    case FasterMailDelivery:
        return Format("{0}m", ValueOf<int>(id) / SecondsPerMinute);
    case MoreXp:
        // Here the value is a multiplier, not a share: 1.5 gives "+50%".
        return Format("+{0}%", percent(ValueOf<float>(id) - 1));
    case FasterBuildingUpgrade:
    case FasterProductionInFactories:
    case FasterProductionInMail:
        // The value is the part that remains: 0.75 means a quarter less and gives "-25%".
        return Format("-{0}%", percent(1 - ValueOf<float>(id)));
    case HigherBuildingsInConstructionLimit:
    case BonusMailRewards:
        return Format("+{0}", ValueOf<int>(id));
    default:
        return {};
    }
}

std::string GetDescriptionParam(EWeekendEventBonus id) {
    // Only this bonus passes a number into its description: 600 seconds give "10". The others pass
    // an empty string.
    return id == EWeekendEventBonus::FasterDiscard ? Format("{0}", ValueOf<int>(id) / SecondsPerMinute) : "";
}

} // namespace

CWeekendMiniEventBoosterItem& CWeekendMiniEventBoosterItem::Build(GameObject& root) {
    auto& item = root.Add<CWeekendMiniEventBoosterItem>();
    const auto card = kit::Card(root).Fill().Column(theme::Gap).Pad(theme::GapLarge);
    const auto art = kit::CardArt(card, theme::Sky, 288);
    item.bgColor = art;
    item.icon = art.Icon("Icon", 190).At(anchor::Center);
    item.dispatcherFace = art.Icon("Dispatcher", 230).At(anchor::Center);
    const auto value = art.Row("Value", 0).Hug().Pad(theme::Gap, 4).At(anchor::BottomRight, {-theme::Gap, theme::Gap});
    value.Paint(theme::Spend, theme::Round);
    item.valueChip = value;
    item.bonusValue = value.Label("Text", theme::OnColor(theme::Heading));
    item.title = card.Label("Title", theme::Heading.Wrapped());
    item.description = card.Label("Description", theme::Body.Colored(theme::SoftInk).Wrapped()).Grow();
    return item;
}

void CWeekendMiniEventBoosterItem::Set(const std::shared_ptr<CWeekendEventBonusData>& data) {
    // The numeric id is part of the localisation keys, so id 4 reads "EWeekendEventBonus.4.Title".
    // Renumbering the enum would break the match between texts and bonuses.
    const int id = ToUnderlying(data->Id);
    bgColor->SetColor(CResources::Instance().WeekendEventBonuses[data->Id].backgroundColor);
    SetIcon(data->Id);
    const std::string value = FormatValue(data->Id);
    // Hides the whole chip, as an empty label would still leave its painted background.
    valueChip->SetActive(!value.empty());
    bonusValue->SetText(value);
    title->SetText(Tr(Format("EWeekendEventBonus.{0}.Title", id)));
    description->SetText(Tr(Format("EWeekendEventBonus.{0}.Description", id), GetDescriptionParam(data->Id)));
}

void CWeekendMiniEventBoosterItem::SetIcon(EWeekendEventBonus id) {
    const bool isDispatcher = id == EWeekendEventBonus::FreeDispatcher;
    // Both pictures are switched every time, because the card may have shown the other kind
    // before.
    dispatcherFace->Object().SetActive(isDispatcher);
    icon->Object().SetActive(!isDispatcher);
    if (isDispatcher) {
        dispatcherFace->SetSprite(SpriteOf(ValueOf<EDispatcher>(id)));
    } else {
        icon->SetSprite(CResources::Instance().WeekendEventBonuses[id].Icon());
    }
}

} // namespace tramvik
