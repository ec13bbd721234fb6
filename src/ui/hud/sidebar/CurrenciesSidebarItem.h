/*
 * Declares one sliding counter together with the state that its routines and particle callbacks
 * share. The kind and the material say what is shown, and a kind of None marks the item as free
 * for reuse. Uncounted particles and their amount rise in StartGain and fall with each arrival,
 * and both must reach zero before the number equals the real total.
 */
#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/MaterialId.h"
#include "ui/hud/sidebar/SidebarCurrencyType.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class Image;
class Label;

/// A counter that slides in, counts up as the particles of a gain arrive, and slides out again.
class CCurrenciesSidebarItem final : public UiComponent {
public:
    // Used by Build to place the pill off screen and by Show to bring it in, so the two have to
    // agree.
    static constexpr float SlideDistance = 600;

    static CCurrenciesSidebarItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu);
    void Init(float staySeconds, float height);

    void Run(ESidebarCurrencyType type, int amount, RectTransform& source) { StartGain(type, {amount, source}); }
    void RunDispatcher(EDispatcher id, RectTransform& source);
    void RunFrame(ECompanyIconFrame id, RectTransform& source);
    void RunAvatar(ECompanyIcon id, RectTransform& source);
    void RunMaterial(EMaterialId id, int amount, RectTransform& source);
    void RunMaterialsGrouped(EMaterialId id, int amount, RectTransform& source);

    ESidebarCurrencyType CurrentType() const { return currentType; }
    EMaterialId ShownMaterial() const { return material; }
    bool IsFree() const { return currentType == ESidebarCurrencyType::None; }
    // True for single and grouped materials alike, since both are started with a material id.
    bool ShowsMaterials() const { return material != EMaterialId::None; }

private:
    static constexpr float SlideSeconds = 0.4f;

    // One gain on its way from StartGain to Emit; the material is None for anything but materials.
    struct SGain {
        int amount;
        Ref<RectTransform> source;
        /// What flies, unless it is the kind's own picture.
        SpritePtr picture{};
        EMaterialId material = EMaterialId::None;
    };

    void StartGain(ESidebarCurrencyType type, const SGain& gain);
    void SetImages(const SGain& gain);
    Routine Emit(SGain gain, Vec3 start, int count);
    void OnParticleFinished();
    void PlayArrivalSound() const;
    int ShownValue();
    void WriteValue();
    Routine Show();
    void Free();

    Ref<Image> buttonImage;
    Ref<Image> iconImage;
    Ref<Label> amountText;
    Ref<GameObject> frameBg;

    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CMainMenu> mainMenu;
    ESidebarCurrencyType currentType = ESidebarCurrencyType::None;
    EMaterialId material = EMaterialId::None;
    // Runs until the slide-out begins; from then on only hideTween is active.
    RoutineHandle showRoutine;
    Tween hideTween;
    Tween punchTween;
    float stayDuration = 0;
    // The x position off screen, recorded by Init.
    float hiddenPosition = 0;
    // The earliest moment to slide out, on the clock of Time::NowPrecise.
    double finishTime = 0;
    // Particles sent or about to be sent that have not arrived yet.
    int runningParticles = 0;
    /// The part of the gains that has not been counted yet.
    int runningAmount = 0;
    // Starts at -1 so that it equals no real frame and the first emission goes out at once.
    int lastEmissionFrame = -1;
    /// The frames or logos that were unlocked when the item appeared.
    std::optional<int> visualsInitialValue;
};

} // namespace tramvik
