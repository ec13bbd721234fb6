#pragma once

#include "core/settings/Language.h"
#include "protocol/ids/Region.h"
#include "ui/widgets/dropdowns/DropdownMenuBase.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataProgressManager;

/// The languages that have texts. One that needs other fonts is reported only once they have been downloaded.
class CDropdownMenuLanguages final : public CDropdownMenuBase<ELanguage> {
public:
    static CDropdownMenuLanguages& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& globalMenus);
    void SetSelectCallback(Action<ELanguage> callback) { onSelect = std::move(callback); }
    void OnElementClick(ELanguage id) override;

private:
    bool IsElementValid(ELanguage id) const override;
    std::string Caption(ELanguage id) const override;

    Ref<CMenuManagerGlobal> menuManager;
    Action<ELanguage> onSelect;
};

/// One of the unlocked regions. It opens upwards; its owner listens to `OnElementSelected`.
class CDropdownMenuRegion final : public CDropdownMenuBase<ERegion> {
public:
    static CDropdownMenuRegion& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress);

private:
    bool IsElementValid(ERegion id) const override;
    std::string Caption(ERegion id) const override;

    Ref<CPlayerDataProgressManager> progressManager;
};

} // namespace tramvik
