/*
 * Builds the manager of the Basic menu set and opens the new-update dialog through it. Opening a
 * menu here first kills the shared tooltip, then follows the common base's path.
 */
#include "ui/managers/MenuManagerBasic.h"

#include "ui/dialogs/NewUpdateMenu.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CMenuManagerBasic& CMenuManagerBasic::Build(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::BasicMenus);
    auto& manager = root.Add<CMenuManagerBasic>();
    // Assigned after Add, so code that runs during Add does not see the templates yet.
    manager.menusTemplates = CMenuRegistration::MenusOf(EMenuSet::Basic);
    return manager;
}

void CMenuManagerBasic::OpenNewUpdateMenu(std::int64_t serverStartTime, std::int64_t serverCurrentTime) {
    // Captures both times by value, so it can run after this call has returned.
    const auto fill = [=](CNewUpdateMenu& menu) { menu.SetUpdateStatus(serverStartTime, serverCurrentTime); };
    OpenMenu<CNewUpdateMenu>(EBasicMenuId::NewUpdate, Unowned(fill), {}, true);
}

void CMenuManagerBasic::DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail,
                                   bool closeCurrent, std::optional<int> strategy) {
    // It was about what the dialog is going to cover.
    CUiSimpleTooltip::Shared().Kill();
    CMenuManagerBase::DoOpenMenu(id, onSuccess, onFail, closeCurrent, strategy);
}

} // namespace tramvik
