/*
 * Declares a menu for one message and the tile that its reward pool repeats. Build creates the
 * components, Construct supplies the container and the manager, Init adds the listeners, and Set
 * fills in a message before the menu is shown. The opening and closing hooks and both buttons then
 * work on what Set stored.
 */
#pragma once

#include "playerdata/messages/PlayerDataMessages.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class Button;
class CMenuManagerBase;
class CPlayerDataMessagesManager;
class CRewardTile;
class CTextWithHyperlinks;
class Container;
class Image;
class Label;
class ScrollRect;

// Wraps a currency as pool data, since the pool hands its items over as shared pointers to this
// type.
struct CMessageRewardData final : CUiPoolData {
    explicit CMessageRewardData(SCurrency currency) : reward(currency) {}

    SCurrency reward;
};

using CMessageMenuRewardsPool = CUiPooledLayout<CMessageRewardData>;

/// One currency that a message carries.
class CMessageMenuRewardItem final : public UiComponent, public IUiPooledLayoutObject<CMessageRewardData> {
public:
    static CMessageMenuRewardItem& Build(GameObject& root);

    void Set(const std::shared_ptr<CMessageRewardData>& data) override;

private:
    Ref<CRewardTile> tile;
};

/// One message, with its link and its rewards. One without rewards is claimed by being read.
class CMessageMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    using MessagePtr = std::shared_ptr<CPlayerDataMessages::CMessage>;

    static CMessageMenu& Build(GameObject& root);

    void Construct(Container& container, CPlayerDataMessagesManager& messages);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    // The message must not be null: it is dereferenced at once.
    void Set(MessagePtr message);

private:
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void ShowRewards();
    void ShowButtons();
    // True as well when the manager has no message with this guid.
    bool IsClaimed() const;
    void OnConfirm();
    void OnUrlButton();

    Ref<Label> header;
    Ref<CTextWithHyperlinks> content;
    Ref<ScrollRect> scroll;
    Ref<Image> picture;
    Ref<Image> pictureBackground;
    Ref<CMessageMenuRewardsPool> rewardsPool;
    Ref<Button> confirmButton;
    Ref<Button> urlButton;
    Ref<Container> diContainer;

    Ref<CPlayerDataMessagesManager> messagesManager;
    MessagePtr messageData;
};

} // namespace tramvik
