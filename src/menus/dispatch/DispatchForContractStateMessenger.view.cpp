#include "menus/dispatch/DispatchForContractStateMessenger.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/UiGraphics.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/tooltips/HintButton.h"

namespace tramvik {

CDispatchForContractStateMessenger& CDispatchForContractStateMessenger::Build(GameObject& root) {
    auto& messenger = root.Add<CDispatchForContractStateMessenger>();
    const kit::Node sheet(root);

    const auto advisor = sheet.Row("Advisor", theme::Gap).Size(760, 230).At(anchor::TopRight, {-120, 0});
    advisor.GetRectTransform().SetPivot(anchor::BottomRight);
    messenger.devaz = advisor.Add<CanvasGroup>();
    messenger.devaz->SetAlpha(0);
    messenger.devaz->SetBlocksRaycasts(false);
    const auto speech = kit::Card(advisor, "Speech").Grow().Hug().Width(520).Align(anchor::Center);
    messenger.infoMessageText = speech.Label("Message", theme::Strong.Wrapped());
    messenger.dispatcherReadyInText = CUiText(speech.Label("NextFree", theme::Body.Colored(theme::SoftInk)));
    const auto toDispatchers = kit::SmallButton(speech, "ToDispatchers", kit::Role::Navigate, "DispatchersMenu.Title");
    toDispatchers.Get<Button>().OnClick.AddListener(
        Bind(&messenger, &CDispatchForContractStateMessenger::OpenDispatchersMenu));
    messenger.goToDispatchersButton = toDispatchers.Add<CTweener>(tweenAssets::Pulse(), false);
    messenger.rarityDescriptionButton =
        speech.Part<CHintButton>("AboutRarity", ECustomPlayerData::RarityHintSeen).At(anchor::TopLeft, {-24, 24});
    advisor.Icon("Portrait", 224, "👩‍💼");

    const auto customer = sheet.Row("Customer", theme::GapHuge).At(anchor::Center);
    messenger.customerMessageBubble = customer;
    messenger.portraitImage = customer.Icon("Portrait", 280);
    const auto thanks = kit::Card(customer, "Thanks").Hug().Pad(theme::GapHuge);
    thanks.Label("Message", theme::Heading, "DispatchForContractMenu.Thanks");
    const auto claim = kit::Button(thanks, "Claim", kit::Role::Confirm, "DispatchForContractMenu.Claim");
    claim.Get<Button>().OnClick.AddListener(Bind(&messenger, &CDispatchForContractStateMessenger::OnClaimButtonClick));
    messenger.claimButton = claim;
    messenger.claimButtonTweener = claim.Add<CTweener>(tweenAssets::Pulse(), false);
    return messenger;
}

} // namespace tramvik
