#include "menus/dispatch/DispatchForContractStateMessenger.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/UiText.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

CDispatchForContractStateMessenger& CDispatchForContractStateMessenger::Build(GameObject& root) {
    auto& messenger = root.Add<CDispatchForContractStateMessenger>();
    messenger.BuildAdvisor(root);
    messenger.BuildCustomer(root);
    return messenger;
}

void CDispatchForContractStateMessenger::BuildAdvisor(const kit::Node& sheet) {
    constexpr float PortraitSize = 264;
    const auto advisor = sheet.Box("Advisor").Size(840, PortraitSize).At(anchor::TopRight, {-120, 0});
    advisor.GetRectTransform().SetPivot(anchor::BottomRight);
    devaz = advisor.Add<CanvasGroup>();
    devaz->SetAlpha(0);
    devaz->SetBlocksRaycasts(false);
    advisor.Icon("Portrait", PortraitSize, IconRecipe{.emoji = "👩‍💼", .large = true}).At(anchor::BottomRight);

    const auto speech = kit::Bubble(advisor, "Speech", anchor::Right).Width(570).At(anchor::Right, {-PortraitSize, 0});
    speech.Solid();
    infoMessageText = speech.Label("Message", theme::Strong.Wrapped());
    dispatcherReadyInText = CUiText(speech.Label("NextFree", theme::Body.Colored(theme::SoftInk)));
    const auto toDispatchers = kit::SmallButton(speech, "ToDispatchers", kit::Role::Navigate, "DispatchersMenu.Title");
    OnTap(toDispatchers, Bind(this, &CDispatchForContractStateMessenger::OpenDispatchersMenu));
    goToDispatchersButton = toDispatchers.Add<CTweener>(tweenAssets::WidePulse(), false);
    rarityDescriptionButton =
        speech.Part<CHintButton>("AboutRarity", ECustomPlayerData::RarityHintSeen).At(anchor::TopLeft, {-36, 32});
}

void CDispatchForContractStateMessenger::BuildCustomer(const kit::Node& sheet) {
    constexpr float PortraitSize = 320;
    const auto customer = sheet.Box("Customer").Size(960, PortraitSize).At(anchor::Bottom, {0, -10}).Hidden();
    customerMessageBubble = customer;
    portraitImage = customer.Icon("Portrait", PortraitSize).At(anchor::BottomLeft);

    const auto thanks = kit::Bubble(customer, "Thanks", anchor::Left).Width(640).At(anchor::Left, {PortraitSize, 32});
    customerName = thanks.Label("Name", theme::Caption);
    customerMessage = thanks.Label("Message", theme::Heading, "DispatchForContractMenu.Thanks").Height(56);
    const auto claim = kit::Button(thanks, "Claim", kit::Role::Confirm, "DispatchForContractMenu.Claim");
    claim.Get<Button>().OnClick.AddListener(Bind(this, &CDispatchForContractStateMessenger::OnClaimButtonClick));
    claimButton = claim;
    claimButtonTweener = claim.Add<CTweener>(tweenAssets::WidePulse(), false);
}

} // namespace tramvik
