#include "ui/prompts/MenuAttPreprompt.h"

#include <utility>

namespace tramvik {

void CMenuAttPreprompt::button_Confirm() {
    std::exchange(actionOnConfirmClicked, nullptr)();
    QueuCloseThisMenu();
}

} // namespace tramvik
