#include "ui/hud/tray/TrayIconBase.h"

#include "platform/canvas/controls/Button.h"

namespace tramvik {

void CTrayIconBase::Init() {
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CTrayIconBase::OnButtonClick));
    Refresh();
}

void CTrayIconBase::SetVisible(bool state) {
    if (Object().IsActiveSelf() != state) {
        Object().SetActive(state);
        OnVisibleChange.Invoke();
    }
}

} // namespace tramvik
