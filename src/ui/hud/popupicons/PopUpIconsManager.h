#pragma once

#include "platform/tween/Tween.h"
#include "ui/hud/popupicons/PopUpIconValueVisual.h"
#include <map>

namespace tramvik {

class CMainMenu;
class CParticlesManager;
class CPlayerDataCityManager;
class CanvasGroup;
enum class EMainMenuButton;

/// Where something flies into a button of the main menu: the button itself, or a likeness above the menus that hide it.
class CPopUpIcon final : public UiComponent {
public:
    using DataPtr = std::shared_ptr<const CPopUpIconData>;

    static CPopUpIcon& Build(GameObject& root, EPopUpIconType type);

    void Construct(CMainMenu& menu);
    void Run(CParticlesManager& particles, DataPtr data);

private:
    void LateUpdate() override;
    bool IsOriginalInSight() const;
    Routine Receive(Ref<CParticlesManager> particles, DataPtr data);
    void OnArrival(EParticleModule kind);
    void CaptureIcon();
    void TryReturnIcon();

    Ref<CMainMenu> mainMenu;
    Ref<RectTransform> icon;
    Ref<CanvasGroup> likeness;
    EMainMenuButton original{};
    Ref<CPopUpIconValueVisualBase> valueVisual;
    float stayTime = 1;

    std::map<EParticleModule, CParticleContext> contexts;
    Tween pulseTween;
    /// The runs that keep it showing.
    int lockers = 0;
    int lastEmissionFrame = -1;
};

/// Runs the pop-up icons; that of the buildings by itself, whenever one goes into the stash.
class CPopUpIconsManager final : public Component {
public:
    static CPopUpIconsManager& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataCityManager& city);
    void Init();
    void Run(EPopUpIconType type, CPopUpIcon::DataPtr data);

private:
    void OnBuildingAdd(ECityBuildingId id, RectTransform* source);

    std::map<EPopUpIconType, Ref<CPopUpIcon>> icons;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataCityManager> cityManager;
};

} // namespace tramvik
