#pragma once

#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"

namespace tramvik::sandbox {

class CTurn;

/// Owned, or earned by its milestone.
bool IsUnlocked(const CTurn& turn, ECompanyIcon icon);
bool IsUnlocked(const CTurn& turn, ECompanyIconFrame frame);

} // namespace tramvik::sandbox
