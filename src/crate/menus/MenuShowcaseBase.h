#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Injection.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Button;
class CCrateOpeningManager;
class CCrateRewardCards;
class CGameModeDataCrateOpening;
class CInAppPricer;
class CPlayerDataManagerFacade;
class GameObject;
class Label;
class RectTransform;

/// What lies over a reward that has been won or is being looked at: its cards, and the ways to claim it or leave.
class CMenuShowcaseBase : public CMenuTramvikBase, public InjectedBase<CMenuShowcaseBase> {
public:
    using Data = std::shared_ptr<CGameModeDataCrateOpening>;

    void Construct(CCrateOpeningManager& crates, CPlayerDataManagerFacade& playerData, CInAppPricer& pricer);
    /// Acts as the back button where there is one, and else claims.
    bool CanBeClosedByEscape() const override;

    void InitData(const Data& data);
    /// For a tutorial to point at.
    RectTransform& BackButton() const;

    CEvent<> OnClaimButtonClicked;

protected:
    /// Gives the column that holds the cards.
    GameObject& BuildParts(float cardWidth, const char* titleKey = nullptr);
    void MenuOpenStart() override;

    Ref<CCrateOpeningManager> crateOpeningManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CCrateRewardCards> cards;
    Ref<Label> headline;
    Data requestData;

private:
    std::string ClaimCaption() const;
    /// False while an earlier tap still takes effect.
    bool BeginProcessing();
    void OnClaimButtonClick();
    void OnBackButtonClick();

    Ref<CInAppPricer> inAppPricer;
    Ref<Button> claimButton;
    Ref<Button> backButton;
    bool isProcessing = false;
};

} // namespace tramvik
