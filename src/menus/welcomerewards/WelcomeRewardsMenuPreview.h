/*
 * Declares the large preview of the welcome rewards menu and the small block of facts beneath a
 * gift's name. Build sets the owner and the visible parts and Construct the managers; Set needs
 * both and runs whenever the menu fills itself. From then on the button and the tweens lead
 * through the private methods.
 */
#pragma once

#include "core/modes/GameMode.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

#include <string>

namespace tramvik {

class CGameModeManager;
class CPlayerDataManagerFacade;
class CPlayerDataWelcomeRewardsManager;
class CUiRarityIconWithBg;
class CUiTextValueUnderWrapper;
class CWelcomeRewardsMenu;
class CanvasGroup;
class GameObject;
class Image;
class Label;

namespace kit {
class ButtonFace;
class Node;
} // namespace kit

// Shared with the day cards, so that a gift bears the same name in both places.
std::string NameOfWelcomeReward(ERewardId reward);

/// What a vehicle or a building is good for.
class CWelcomeRewardsMenuPreviewRewardSpecificVisuals final : public UiComponent {
public:
    static CWelcomeRewardsMenuPreviewRewardSpecificVisuals& Build(GameObject& root);

    void SetInactive();
    void SetVehicle(EVehicleId vehicle);
    void SetBuilding(ECityBuildingId building);

private:
    Ref<GameObject> vehicleVisualsHolder;
    Ref<CUiRarityIconWithBg> rarityIconWithBg;
    Ref<Label> rarityName;
    Ref<Label> capacity;
    Ref<GameObject> buildingVisualsHolder;
    Ref<Label> populationBoost;
    Ref<Label> areaRange;
};

/// The next welcome reward, large, with the button that claims it. Once it is taken, tomorrow's is shown instead.
class CWelcomeRewardsMenuPreview final : public UiComponent {
public:
    static CWelcomeRewardsMenuPreview& Build(GameObject& root, CWelcomeRewardsMenu& owner);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes);
    void Set(bool onDailyReset);

private:
    /// Fades and slides by itself.
    struct SPart {
        Ref<RectTransform> rect;
        Ref<CanvasGroup> group;
        // The resting position, set once in MakePart. Animations reckon from it and leave it
        // unchanged, so that offsets do not add up.
        Vec2 place{0};
    };

    static SPart MakePart(const kit::Node& node, Vec2 place);
    // Moves the part at once, without a tween; a positive value for below lowers it.
    static void Place(const SPart& part, float below, float alpha);

    CPlayerDataWelcomeRewardsManager& WelcomeRewards() const;
    void SetReward();
    void SetButton();
    void OnClick();
    void ClaimLastReward();
    void ClaimAndFadeOutReward();
    void OnFadedOut();
    void OnCrateOpeningExit(EGameMode mode);
    void FadeInNewReward(float delay, bool showOpensTomorrow);

    Ref<CWelcomeRewardsMenu> menu;
    Ref<Image> rewardImage;
    Ref<Label> rewardName;
    Ref<CUiTextValueUnderWrapper> rewardValue;
    Ref<CWelcomeRewardsMenuPreviewRewardSpecificVisuals> rewardSpecificVisuals;
    Ref<Label> tomorrowNote;
    Ref<kit::ButtonFace> confirmButton;
    SPart picture;
    SPart texts;
    SPart opensTomorrow;
    SPart button;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    // Holds the fade in progress, out or in; starting another one replaces it.
    Tween fadeSequence;
    /// The button closes the menu.
    bool rewardClaimed = false;
    // Set from a claiming tap until the next gift starts to appear, so that a second tap cannot
    // claim again.
    bool isProcessingButtonAction = false;
};

} // namespace tramvik
