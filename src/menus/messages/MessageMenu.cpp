/*
 * Shows one message with its picture, text, link and rewards, and claims it. Set stores the
 * message and paints from it, but the claimed state is asked of the messages manager by guid each
 * time. A message with rewards is claimed through the confirm button, one without as soon as the
 * menu has opened, and both go through OnConfirm. Set has to come before the menu opens, since the
 * opening hook reads the stored message.
 */
#include "menus/messages/MessageMenu.h"

#include "art/kit/Faces.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/messages/AnnouncementsItems.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "services/analytics/Analytics.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/texts/TextWithHyperlinks.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMessageMenuRewardItem::Set(const std::shared_ptr<CMessageRewardData>& data) {
    tile->Show(data->reward);
}

void CMessageMenu::Construct(Container& container, CPlayerDataMessagesManager& messages) {
    diContainer = container;
    messagesManager = messages;
}

CMenuBase& CMessageMenu::Init(CMenuManagerBase& menuManager) {
    confirmButton->OnClick.AddListener(Bind(this, &CMessageMenu::OnConfirm));
    urlButton->OnClick.AddListener(Bind(this, &CMessageMenu::OnUrlButton));
    return CMenuTramvikBase::Init(menuManager);
}

void CMessageMenu::Set(MessagePtr message) {
    messageData = std::move(message);
    header->SetText(messageData->Header);
    content->SetText(messageData->Content);
    const CConfigMessageType& look = CAnnouncementsNewsItem::LookOf(messageData->Type);
    picture->SetSprite(look.Icon());
    pictureBackground->SetColor(look.backgroundColor);
    // The scroll view is reused, so it must not stay where the last message was left.
    scroll->SetNormalizedPosition(AxisY, 1);
    ShowRewards();
    ShowButtons();
}

void CMessageMenu::ShowRewards() {
    CMessageMenuRewardsPool::Items rewardsData;
    for (const SCurrency& reward : messageData->Reward.Rewards) {
        rewardsData.push_back(std::make_shared<CMessageRewardData>(reward));
    }
    const bool hasRewards = !rewardsData.empty();
    // The pool is reused between messages, so its object is hidden when this one has no rewards;
    // otherwise the tiles of the previous message would stay in view.
    rewardsPool->Object().SetActive(hasRewards);
    if (hasRewards) {
        rewardsPool->Init(*diContainer, std::move(rewardsData));
        rewardsPool->SetActive(true);
        rewardsPool->GetScrollRect().SetNormalizedPosition(AxisX, 0);
    }
}

void CMessageMenu::ShowButtons() {
    confirmButton->Object().SetActive(!messageData->Reward.Rewards.empty());
    confirmButton->Object().Get<kit::ButtonFace>().SetRole(IsClaimed() ? kit::Role::Unavailable : kit::Role::Confirm);

    const std::string urlText = messageData->CustomUrlText.value_or("");
    urlButton->Object().SetActive(!messageData->CustomUrl.value_or("").empty());
    // The link text comes with the message, so its markup is escaped to show literally. An absent
    // and an empty text both fall back to the translated caption.
    urlButton->Object().Get<kit::ButtonFace>().SetCaption(urlText.empty() ? Tr("MessageMenu.OpenLink")
                                                                          : RichText::Escape(urlText));
}

bool CMessageMenu::IsClaimed() const {
    // An update from the server may have replaced the record, or taken the message away.
    const auto current = messagesManager->GetMessage(messageData->Guid);
    // A message that is gone counts as claimed, which keeps OnConfirm from claiming a guid the
    // manager no longer knows.
    return !current || current->IsClaimed;
}

void CMessageMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    // Without rewards the confirm button is hidden, so such a message is claimed here. The check
    // on IsClaimed avoids the tooltip that OnConfirm would show on a second reading.
    if (messageData->Reward.Rewards.empty() && !IsClaimed()) {
        OnConfirm();
    }
}

void CMessageMenu::MenuCloseEnd() {
    if (rewardsPool->IsActive()) {
        rewardsPool->SetActive(false);
    }
    CMenuTramvikBase::MenuCloseEnd();
}

void CMessageMenu::OnConfirm() {
    if (IsClaimed()) {
        CUiSimpleTooltip::Shared().ShowLocalized("AnnouncementsMenu.News.AlreadyClaimed");
        return;
    }
    PlaySound(EAudioSound::CollectAnnouncements);
    messagesManager->ClaimMessage(messageData->Guid, [this](int index) {
        // A reward that is scrolled out of sight has no tile to fly from.
        GameObject* tile = rewardsPool->ViewAt(index);
        return tile ? &RectOf(*tile) : &rewardsPool->GetRectTransform();
    });
    // The role of the confirm button depends on IsClaimed, so it is repainted after the claim.
    ShowButtons();
}

void CMessageMenu::OnUrlButton() {
    UrlOpener::Open(messageData->CustomUrl.value_or(""));
    CAnalytics::MessageClickUrlButton(messageData->Guid);
}

} // namespace tramvik
