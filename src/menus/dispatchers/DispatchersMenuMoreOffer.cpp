/*
 * Shows who can be hired next and colours the hire button by what the player can pay. SetActive
 * ties Set to currency changes while the panel is in use, and Refresh runs Set on request in the
 * same period. Set asks for the next dispatchers, decides whether the panel appears at all, then
 * updates marker, portraits and button. Construct has to come before the first activation, because
 * Set reads both of its arguments.
 */
#include "menus/dispatchers/DispatchersMenuMoreOffer.h"

#include "art/kit/Faces.h"
#include "art/kit/Kit.h"
#include "menus/dispatchers/NextDispatchers.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/TutorialState.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

CDispatchersMenuMoreOffer& CDispatchersMenuMoreOffer::Build(GameObject& root) {
    auto& offer = root.Add<CDispatchersMenuMoreOffer>();
    const auto row =
        kit::Node(root).Row(theme::Gap).Pad(theme::Gap, 0).Paint(theme::Lighter(theme::Sand, 0.4f), theme::CardCorner);
    offer.portraits = row.Part<CNextDispatchers>("Next", 80.f);
    row.Label("Title", theme::Strong.Wrapped(), "DispatchersMenu.MoreDispatchers").Grow();
    const auto hire =
        kit::Button(row, "Hire", kit::Role::Special, "DispatchersMenu.Hire").Pad(theme::GapSmall, 0).Width(160);
    offer.button = hire;
    offer.marker = CUiMarkerWrapper(hire);
    return offer;
}

void CDispatchersMenuMoreOffer::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

void CDispatchersMenuMoreOffer::SetActive(bool state) {
    // The exchange stores the new state and returns the old one, so a repeated call ends here and
    // does not add the listener a second time.
    if (std::exchange(isActive, state) == state) {
        return;
    }
    if (state) {
        facade->Currency->OnChange.AddListener(Bind(this, &CDispatchersMenuMoreOffer::Set));
        Set();
    } else {
        // Has to name the same object and method as the AddListener call above, or the panel would
        // go on reacting to currency changes.
        facade->Currency->OnChange.RemoveListener(Bind(this, &CDispatchersMenuMoreOffer::Set));
        marker.Recycle();
    }
}

void CDispatchersMenuMoreOffer::Refresh() {
    if (isActive) {
        Set();
    }
}

// IsNone repeats the last answer found here. It is true before the first run and is not brought up
// to date while the panel is inactive.
void CDispatchersMenuMoreOffer::Set() {
    const std::vector<EDispatcher> next = facade->Dispatchers->GetNextDispatchers();
    isNone = next.empty() || facade->Progress->TutorialState() < ETutorialState::TrainClaimed;
    Object().SetActive(!isNone);
    // True for a list that holds Jacob and nobody else. If he is one of several, the button gets
    // no film icon.
    const bool isForAd = next == std::vector{EDispatcher::Jacob};
    // A single dispatcher who is hired without an ad gets the marker, whether or not the player
    // can pay. A choice of several gets none.
    SetMarker(!isNone && next.size() == 1 && !isForAd);
    if (!isNone) {
        portraits->Set(next);
        button->SetIcon(isForAd ? Picture("🎬") : Picture());
        // One affordable dispatcher is enough for the special look. Since Jacob counts as
        // affordable, a list with him in it always gets it.
        button->SetRole(std::ranges::any_of(next, [this](EDispatcher id) { return CanAfford(id); })
                            ? kit::Role::Special
                            : kit::Role::Navigate);
    }
}

void CDispatchersMenuMoreOffer::SetMarker(bool state) {
    marker.Set(*mainMenu->MarkerManager, state, EUiMarkerType::Info, EUiMarkerTextType::ExclamationMark);
}

bool CDispatchersMenuMoreOffer::CanAfford(EDispatcher id) const {
    return id == EDispatcher::Jacob || CNextDispatchers::CanPayFor(id, *facade->Currency);
}

} // namespace tramvik
