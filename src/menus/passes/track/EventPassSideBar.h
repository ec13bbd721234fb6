#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;
class CMenuManagerGlobal;
class CPassRewardsAdapterBase;
class CRewardDataBase;
class GameObject;

namespace kit {
class Node;
} // namespace kit

/// The column beside a pass's reward track, which leads to its premium. This one is the live event's.
class CEventPassSideBar : public UiComponent, public InjectedBase<CEventPassSideBar> {
public:
    static CEventPassSideBar& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus);
    /// Once, by the track.
    virtual void Init(CPassRewardsAdapterBase& adapter);
    virtual void Refresh();
    virtual void SetActive(bool state);
    /// The pass's headline: its first premium reward that is marked for show, else the last. Null for an empty row.
    const CRewardDataBase* GetReward() const;

protected:
    /// For views: the button that buys premium, and the note above it that shows at the end of the track.
    void BuildBuyButton(const kit::Node& column);

    virtual void SetReward() {}
    virtual void OnBuy();

    Ref<CMenuManagerGlobal> globalMenuManager;
    Ref<CPassRewardsAdapterBase> rewardsAdapter;

private:
    Ref<Button> buyButton;
    Ref<GameObject> premiumNotification;
};

} // namespace tramvik
