/*
 * Empties the stored confirm action before running it, so a second tap cannot repeat it, and
 * queues the close.
 */
#include "ui/prompts/MenuAttPreprompt.h"

#include "platform/base/Log.h"

#include <utility>

namespace tramvik {

void CMenuAttPreprompt::button_Confirm() {
    RunGuarded(std::exchange(actionOnConfirmClicked, nullptr));
    QueuCloseThisMenu();
}

} // namespace tramvik
