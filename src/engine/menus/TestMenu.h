#pragma once

#include "engine/menus/MenuBase.h"

namespace tramvik {

/// The least that a menu can be, for trying out a menu manager.
class TestMenu : public CMenuBase {
public:
    int GetMenuId() const override { return 3; }

    void button_Close() { QueuCloseThisMenu(); }
};

} // namespace tramvik
