#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Label;

/// What is still to come, in the words of the remote configuration, with a link to the community.
class CMenuComingSoon final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuComingSoon& Build(GameObject& root);

private:
    void MenuOpenStart() override;
    static void OpenCommunityPage();

    Ref<Label> contentText;
};

/// Says that notifications must be allowed in the system's settings first.
class CMenuNotificationPermissionNeeded final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuNotificationPermissionNeeded& Build(GameObject& root);
};

} // namespace tramvik
