/*
 * Declares the menu for a single message and the tile for one of its currencies. Each `Build` adds
 * its component to the given object, creates the controls and stores references to them. Data
 * comes separately through `Set`, so the layout does not depend on a message.
 */
#pragma once

#include "playerdata/messages/PlayerDataMessages.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Button;
class CMenuManagerBase;
class CPlayerDataCurrencyManager;
class CPlayerDataMessagesManager;
class CTextWithHyperlinks;
class Image;
class Label;
class ScrollRect;

namespace kit {
class ButtonFace;
}

/// One currency that a message carries.
class CMessageMenuRewardItem final : public UiComponent {
public:
    static CMessageMenuRewardItem& Build(GameObject& root);

    void Set(SCurrency reward);

private:
    Ref<Image> icon;
    Ref<Label> amount;
};

/// One message, with its link and its rewards. One without rewards is claimed by being read.
class CMessageMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    using MessagePtr = std::shared_ptr<CPlayerDataMessages::CMessage>;

    // Leaves `rewardsRow` without tiles and `messageData` empty.
    static CMessageMenu& Build(GameObject& root);

    void Construct(CPlayerDataMessagesManager& messages, CPlayerDataCurrencyManager& currencies);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void Set(MessagePtr message);

private:
    void MenuOpenEnd() override;
    void ShowRewards();
    void ShowButtons();
    bool IsClaimed() const;
    void OnConfirm();
    void OnUrlButton();

    Ref<Label> header;
    Ref<CTextWithHyperlinks> content;
    Ref<ScrollRect> scroll;
    Ref<GameObject> rewardsRow;
    Ref<Button> confirmButton;
    Ref<Button> urlButton;
    // Not filled by `Build`, since the number of tiles depends on the message.
    std::vector<Ref<CMessageMenuRewardItem>> rewardItems;

    Ref<CPlayerDataMessagesManager> messagesManager;
    Ref<CPlayerDataCurrencyManager> currencyManager;
    // Shared ownership: the message stays alive while the menu holds it, even if its other owners
    // let go.
    MessagePtr messageData;
};

} // namespace tramvik
