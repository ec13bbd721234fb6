#include "menus/dispatch/DispatchMenuBase.h"

#include "art/kit/Kit.h"
#include "menus/dispatch/DispatchForContractStateMessenger.h"
#include "menus/dispatch/DispatchMenuAdButton.h"
#include "menus/dispatch/DispatchMenuExitMethods.h"
#include "menus/dispatch/DispatchMenuPlayerHints.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/Shape.h"
#include "platform/canvas/controls/Button.h"
#include "ui/widgets/buttons/UiButtonSound.h"

namespace tramvik {

GameObject& CDispatchMenuBaseBase::BuildFrame(GameObject& root) {
    constexpr float SheetHeight = 384;
    // Far enough to take the exit button, which stands on the sheet, off the screen too.
    constexpr float SlideDistance = SheetHeight + 120;
    const auto screen = kit::Node(root).Fill();

    const auto window = screen.Box("Task").At(anchor::TopLeft, {OffScreenWindowX, -122});
    windowToAnimate = window;

    const auto sheet = screen.Box("Sheet").Dock(anchor::Bottom, SheetHeight);
    sheet.Paint({.corners = Corners::Top(theme::WindowCorner), .top = theme::HeaderTop, .bottom = theme::HeaderBottom})
        .Solid();
    UseSheet(sheet.GetRectTransform(), SlideDistance);

    playerHints = sheet.Part<CDispatchMenuPlayerHints>("Hint").Dock(anchor::Top, HintHeight,
                                                                    Padding::Symmetric(theme::GapHuge, 0));
    poolHandler = CDispatchMenuPoolHandler::Build(
        sheet.Box("Vehicles").Fill({.top = HintHeight - theme::GapSmall, .bottom = theme::Gap}));
    stateMessenger = sheet.Part<CDispatchForContractStateMessenger>("Messenger").Fill();

    const auto exit = kit::CloseButton(sheet).At(anchor::TopRight, {-theme::GapLarge, 88});
    exit.Add<CUiButtonSound>();
    exit.Get<Button>().OnClick.AddListener(Bind(this, &CDispatchMenuBaseBase::OpenMaterialMenu));
    exitButton = exit;

    exitMethods = root.Add<CDispatchMenuExitMethods>(*this);
    exitMethods->SetEnabled(false);
    tweenFirstNeededController.behaviorTweens = {*stateMessenger, poolHandler->GetMoreButton()};
    return window;
}

} // namespace tramvik
