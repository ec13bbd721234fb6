#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/render/RenderFwd.h"
#include "platform/tween/Tween.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CAnimaRenderer;
class CGradualTextEffect;
class CTutorialCommentatorRenderSource;
class CanvasGroup;
class ClipPlayer;

/// Beside the advisor's face; below it, where it leaves the middle of the screen free; or over the header of a large
/// window, on whose page there is no room for her: then only her head is there, too.
TRAMVIK_ENUM(ETutorialBubblePosition, int, Top = 0, Bottom = 1, Header = 2)

/// Whether what she says waits for a tap, or for nothing: the player goes on meanwhile.
enum class ETutorialSpeech { UntilTapped, Aside };

/// The advisor's speech bubble. It types its text out, and then hints at the tap that goes on.
class CUiIngameTutorialTooltip final : public UiComponent, public IMenuPartCloseStart, public IMenuPartCloseEnd {
public:
    /// `side` is that of the screen on which the advisor stands.
    static CUiIngameTutorialTooltip& Build(GameObject& root, Vec2 side);

    void SetText(std::string_view langKey, ETutorialBubblePosition bubbleType, ETutorialSpeech speech);
    bool IsTextAnimationRunning() const;
    void OnMenuCloseStart() override;
    void OnMenuCloseEnd() override;

    CEvent<> OnTextAnimationCompleted;

private:
    void PointAtAdvisor(ETutorialBubblePosition bubbleType);
    /// Its words must be in it.
    void Place(ETutorialBubblePosition bubbleType);
    float TailShift() const;
    Routine TypeOut();
    void OnTextCompleted();
    void HideTapAnywhere();

    static constexpr const char* OpenClip = "IngameTutorialTooltip_Start";
    static constexpr const char* CloseClip = "IngameTutorialTooltip_Close";

    Ref<RectTransform> bubble;
    Ref<CGradualTextEffect> text;
    Ref<ClipPlayer> anim;
    Ref<CanvasGroup> tapAnywhereText;
    Tween tapAnywhereTween;
    RoutineHandle typing;
    Vec2 advisorSide{0};
};

/// The advisor, who talks the player through the tutorials. A tap anywhere goes on.
class CUiMenuTutorialCommentator final : public CMenuTramvikBase {
public:
    static CUiMenuTutorialCommentator& Build(GameObject& root, Vec2 side);

    void Construct(CAnimaRenderer& renderer);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override { return false; }

    /// Before she comes in, for what she will say.
    void TakePlace(ETutorialBubblePosition bubbleType);
    void SetText(std::string_view langKey, ETutorialBubblePosition bubbleType,
                 ETutorialSpeech speech = ETutorialSpeech::UntilTapped);
    /// Until the player has tapped the last text away.
    bool IsSpeaking() const { return isSpeaking; }

private:
    /// Stands back while a menu that has opened since she came, such as the sign-in, is there.
    void Update() override;
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void button_Continue();
    /// Null for none.
    void ShowPicture(const TexturePtr& picture);

    Ref<CUiIngameTutorialTooltip> tooltipBubble;
    Ref<CTutorialCommentatorRenderSource> commentatorRenderSource;
    Ref<CTutorialCommentatorRenderSource> portraitRenderSource;
    Ref<GameObject> portrait;
    Ref<CAnimaRenderer> commentatorRenderer;
    /// All over the screen.
    Ref<GameObject> continueButton;
    bool isSpeaking = false;
};

} // namespace tramvik
