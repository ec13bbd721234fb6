#pragma once

#include "engine/menus/MenuBase.h"
#include "platform/scene/Template.h"

namespace tramvik {

/// Builds a manager's menus.
class IMenuInstantiator {
public:
    virtual ~IMenuInstantiator() = default;
    virtual CMenuBase& Instantiate(const Template<CMenuBase>& menu, GameObject& parent) = 0;
};

/// Builds them without injecting anything.
class CBaseMenuInstantiator final : public IMenuInstantiator {
public:
    CMenuBase& Instantiate(const Template<CMenuBase>& menu, GameObject& parent) override {
        return menu.Instantiate(parent);
    }
};

} // namespace tramvik
