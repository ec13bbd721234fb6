/*
 * Reads a code from a text field, asks the server about it, and then either opens the claim menu
 * or slides in a notice with the reason. A tap on Apply or a submit from the keyboard runs
 * ButtonApply, then SendCode, and the answer comes back to OnServerResponse. If a notice is
 * showing, it folds away first and the sending waits for it. The two tweens, noticeSequence and
 * delayedCode, also serve as the lock against further taps.
 */
#include "menus/settings/promocodes/PromoCodeInputMenu.h"

#include "art/kit/Kit.h"
#include "core/requests/ServerHits.h"
#include "engine/localisation/Translation.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/settings/promocodes/PromoCodeReason.h"
#include "platform/base/Strings.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/Label.h"
#include "platform/text/TextField.h"
#include "platform/tween/Tweens.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "services/outside/ServiceSettings.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <cwctype>

namespace tramvik {

namespace {

constexpr int CharLimit = 32;
constexpr float NoticeHeight = 110;
constexpr float NoticeStepSeconds = 0.2f;
constexpr float NoticeLagSeconds = 0.1f;

} // namespace

CMenuBase& CPromoCodeInputMenu::Init(CMenuManagerBase& menuManager) {
    input->SetCharacterLimit(CharLimit);
    input->SetFilter(Unowned(&CPromoCodeInputMenu::OnInputValidation));
    input->OnSubmit.AddListener(Bind(this, [this](const std::string&) { ButtonApply(); }));
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CPromoCodeInputMenu::OnLanguageChanged);
    // Gives the notice a text from the start. With invalidState still None, that is the general
    // invalid-code text.
    OnLanguageChanged();
    return CMenuTramvikBase::Init(menuManager);
}

void CPromoCodeInputMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    input->SetTextWithoutNotify({});
    HideInvalidNotice();
}

void CPromoCodeInputMenu::MenuCloseEnd() {
    HideInvalidNotice();
    CMenuTramvikBase::MenuCloseEnd();
}

// Gives 0 in place of white space and turns a to z into capitals: 'c' is 2 past 'a', so it becomes
// 'C'. Other characters pass unchanged.
char32_t CPromoCodeInputMenu::OnInputValidation(const std::string& /*text*/, int /*charIndex*/, char32_t addedChar) {
    const auto typed = static_cast<std::wint_t>(addedChar);
    const bool isSmallLetter = addedChar >= U'a' && addedChar <= U'z';
    return std::iswspace(typed) ? 0 : isSmallLetter ? addedChar - U'a' + U'A' : addedChar;
}

void CPromoCodeInputMenu::ButtonApply() {
    if (noticeSequence.IsActive() || delayedCode.IsActive()) {
        return;
    }
    if (!noticeVisible) {
        SendCode(input->Text());
        return;
    }
    AnimateInvalidNotice(false);
    // The wait is 0.2 + 0.1 = 0.3 seconds, just as long as the closing animation. The text is read
    // when the wait ends, so edits made meanwhile are sent too.
    delayedCode = tweens::DelayedCall(*this, NoticeStepSeconds + NoticeLagSeconds,
                                      Bind(this, [this] { SendCode(input->Text()); }));
}

void CPromoCodeInputMenu::SendCode(const std::string& code) {
    // The field shows capitals but the request carries lower case. The claim menu later gets this
    // same string.
    codeSent = ToLowerAscii(code);
    CServerHitsExtensions::SendHit(
        CHitGetPromoCodeInfoRequest(codeSent),
        Bind(this, [this](CHitGetPromoCodeInfoResponse& response) { OnServerResponse(response); }), true);
}

void CPromoCodeInputMenu::OnServerResponse(const CHitGetPromoCodeInfoResponse& response) {
    // A valid state without a reward does not pass here, and ends in the notice like a refused
    // code.
    if (response.PromoCodeState == EPromoCodeState::Valid && response.Reward) {
        QueuCloseThisMenu();
        menuManagerGlobal->OpenPromoCodeClaimMenu(*response.Reward, codeSent);
        return;
    }
    if (response.PromoCodeState != EPromoCodeState::None) {
        invalidState = response.PromoCodeState;
        OnLanguageChanged();
    }
    AnimateInvalidNotice(true);
}

void CPromoCodeInputMenu::OnLanguageChanged() {
    invalidNoticeText->SetText(PromoCodeReason(invalidState));
}

void CPromoCodeInputMenu::OnFBLink() {
    if (!noticeSequence.IsActive()) {
        UrlOpener::Open(CServiceSettings::Instance().CommunityPageUrl);
    }
}

void CPromoCodeInputMenu::AnimateInvalidNotice(bool state) {
    // The exchange stores the new state and returns the old one, so asking for the state already
    // set does nothing.
    if (std::exchange(noticeVisible, state) == state) {
        return;
    }
    // This must come before the notice is activated, because the completion callback of an earlier
    // closing would deactivate it.
    noticeSequence.CompleteAndKill();
    invalidNotice->SetActive(true);
    noticeGroup->SetAlpha(state ? 0.f : 1.f);
    const Action<float> resize = Bind(this, [this](float height) { kit::Node(*invalidNotice).Height(height); });
    const float from = state ? 0 : NoticeHeight;
    resize(from);
    noticeSequence = tweens::Sequence(*this);
    noticeSequence.Insert(state ? 0 : NoticeLagSeconds,
                          tweens::Value(*this, from, NoticeHeight - from, NoticeStepSeconds, resize));
    noticeSequence.Insert(state ? NoticeLagSeconds : 0,
                          tweens::Fade(*noticeGroup, state ? 1.f : 0.f, NoticeStepSeconds));
    noticeSequence.OnComplete(Bind(this, [this, state] { invalidNotice->SetActive(state); }));
}

// Killing the delayed call keeps a code from being sent after the menu has closed. The notice is
// deactivated last, so that the callback of a finished opening cannot leave it active.
void CPromoCodeInputMenu::HideInvalidNotice() {
    delayedCode.Kill();
    noticeSequence.CompleteAndKill();
    noticeVisible = false;
    invalidNotice->SetActive(false);
}

} // namespace tramvik
