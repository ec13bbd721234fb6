/*
 * Applies the variant of an A/B test to the object a widget sits on. TrySetVariant asks GetState,
 * which compares the text from AbTestValueOf with each variant in order, and a null result leaves
 * the object as it was.
 */
#include "ui/widgets/abtesting/AbTestingAdjustable.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/canvas/Image.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

// A key without a value gives empty text, not an error, so a variant named "1" does not match it.
std::string AbTestValueOf(ERemoteConfigKey key) {
    const auto value = CBaseGameShortcut::RemoteConfig().GetValue(key);
    return value ? value->StringValue : std::string();
}

CAbTestingAdjustableButton& CAbTestingAdjustableButton::AddToGoToButton(GameObject& button) {
    // The value "1" makes the button 220 by 76; with another value it keeps its size.
    return button.Add<CAbTestingAdjustableButton>(ERemoteConfigKey::GoToButtonAB,
                                                  std::vector<CAbTestStateButton>{{"1", 220, 76}});
}

bool CAbTestingAdjustableButton::TrySetVariant() {
    const CAbTestStateButton* state = GetState();
    if (state) {
        kit::Node(Object()).Size(state->Width, state->Height);
    }
    return state != nullptr;
}

bool CAbTestingAdjustableImage::TrySetVariant() {
    const CAbTestStateImage* state = GetState();
    if (!state) {
        return false;
    }
    Object().Get<Image>().SetSprite(state->Sprite);
    // Position and size are optional in a variant; a missing one keeps what the layout gave.
    if (state->AnchoredPosition) {
        GetRectTransform().SetAnchoredPosition(*state->AnchoredPosition);
    }
    if (state->SizeDelta) {
        kit::Node(Object()).Size(*state->SizeDelta);
    }
    return true;
}

bool CUiAbTestImage::TrySetVariant() {
    const CAbTestSprite* variant = GetState();
    if (variant) {
        Object().Get<Image>().SetSprite(variant->Sprite);
    }
    return variant != nullptr;
}

} // namespace tramvik
