#pragma once

#include "platform/tween/Tween.h"
#include "protocol/ids/PromoCodeState.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMenuManagerGlobal;
class CanvasGroup;
class GameObject;
class Label;
class TextField;
struct CHitGetPromoCodeInfoResponse;

/// Takes a promo code, and explains one that cannot be used. One that can leads to `CPromoCodeClaimMenu`.
class CPromoCodeInputMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CPromoCodeInputMenu& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus) { menuManagerGlobal = globalMenus; }
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    static char32_t OnInputValidation(const std::string& text, int charIndex, char32_t addedChar);
    void ButtonApply();
    void SendCode(const std::string& code);
    void OnServerResponse(const CHitGetPromoCodeInfoResponse& response);
    void OnFBLink();
    void OnLanguageChanged();
    void AnimateInvalidNotice(bool state);
    void HideInvalidNotice();

    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<TextField> input;
    Ref<GameObject> invalidNotice;
    Ref<CanvasGroup> noticeGroup;
    Ref<Label> invalidNoticeText;
    Tween noticeSequence;
    /// Lets the notice leave before the next code is sent.
    Tween delayedCode;
    bool noticeVisible = false;
    EPromoCodeState invalidState = EPromoCodeState::None;
    std::string codeSent;
};

} // namespace tramvik
