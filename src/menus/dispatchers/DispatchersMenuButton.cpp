#include "menus/dispatchers/DispatchersMenuButton.h"

#include "art/kit/Icons.h"
#include "art/kit/Kit.h"
#include "core/assets/Resources.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

namespace {

const CMainMenuButtonRegistration dispatchersButtonRegistration(EMainMenuButton::Dispatchers,
                                                                &CDispatchersMenuButton::Build);

} // namespace

void CPopUpIconValueVisualDispatcher::Set(int busy, int total, bool hasTemporary) {
    const std::string color =
        hasTemporary ? Format("<color=#{0}>", CResources::Instance().ConfigColors.TemporaryDispatcherText.Code()) : "";
    Object().Get<Label>().SetText(Format("{0}/{1}{2}{3}", busy, color, total, hasTemporary ? "</color>" : ""));
}

CDispatchersMenuButton& CDispatchersMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CDispatchersMenuButton>();
    const kit::Node tile(root);
    const auto picture = tile["Icon"];
    button.icon = picture.Add<CMultiImage>(
        std::vector{picture.Get<Image>().GetSprite(), IconSprite(IconRecipe{.emoji = "🧑‍✈️", .badge = "📦"})});
    button.tweener = picture.Add<CTweener>(tweenAssets::Wiggle(), false);
    button.valueDisplay = kit::Badge(tile, "Count", theme::HudPill)
                              .Pad(12, 2)
                              .At(anchor::TopRight, {16, 12})["Text"]
                              .Add<CPopUpIconValueVisualDispatcher>();
    // In the caption's place, under which the screen ends.
    picture.At(anchor::Top, {0, -13});
    button.caption = tile["Caption"].At(anchor::Bottom, {0, 17});
    const auto time = kit::Badge(tile, "NextArrival", theme::HudPill).Pad(12, 2).At(anchor::Bottom, {0, 10});
    button.countdownObject = time;
    button.countdown = time["Text"].Add<CUiCountdown>();
    button.countdown->SetEnabled(false);
    return button;
}

void CDispatchersMenuButton::Construct(CPlayerDataDispatchersManager& dispatchers, CMenuManagerGlobal& globalMenus) {
    dispatchersManager = dispatchers;
    menuManagerGlobal = globalMenus;
}

void CDispatchersMenuButton::Init() {
    isInited = true;
    icon->Init();
    countdown->Init();
    Object().Get<Button>().OnClick.AddListener(Bind(this, [this] { menuManagerGlobal->OpenDispatchersMenu(); }));
    dispatchersManager->OnChange.AddListener(Bind(this, &CDispatchersMenuButton::SetAppearance));
    SetAppearance();
}

void CDispatchersMenuButton::OnEnable() {
    if (isInited) {
        SetAppearance();
    }
}

void CDispatchersMenuButton::SetAppearance() {
    const int waiting = dispatchersManager->DispatchersToCollectCount();
    valueDisplay->Set(waiting + dispatchersManager->BusyDispatchersCount(), dispatchersManager->TotalDispatchersCount(),
                      !dispatchersManager->GetTemporaryDispatchers().empty());
    icon->SetImage(waiting > 0 ? 1 : 0);
    CTweenerExtensions::TweenOrStopCarefully(*tweener, waiting > 0);

    const auto next = dispatchersManager->GetDispatcherWithLowestTravelTime();
    countdownObject->SetActive(next != nullptr);
    caption->SetActive(next == nullptr);
    countdown->SetEnabled(next != nullptr);
    if (next) {
        countdown->SetTargetTime(next->CompletionTime());
    }
}

} // namespace tramvik
