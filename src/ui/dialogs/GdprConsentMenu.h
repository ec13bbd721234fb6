#pragma once

#include "engine/menus/MenuBase.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

class CTextWithHyperlinks;

/// The privacy statement and the terms, to be accepted once.
class CGdprConsentMenu final : public CMenuBase {
public:
    static CGdprConsentMenu& Build(GameObject& root);

    int GetMenuId() const override { return ToUnderlying(EBasicMenuId::GdprConsent); }
    bool CanBeClosedByEscape() const override { return false; }
    void SetActionOnConfirm(Action<> action) { onConfirm = std::move(action); }

private:
    void MenuOpenStart() override;
    void Confirm();

    Ref<CTextWithHyperlinks> contentText;
    Action<> onConfirm;
};

} // namespace tramvik
