#pragma once

namespace tramvik {

/// A component under a menu that follows the menu's life through any of the interfaces below.
class IMenuPart {
public:
    virtual ~IMenuPart() = default;
};

class IMenuPartInit : public virtual IMenuPart {
public:
    /// Once, when the part is added to its menu.
    virtual void InitMenuPart() = 0;
};

class IMenuPartOpenStart : public virtual IMenuPart {
public:
    virtual void OnMenuOpenStart() = 0;
};

class IMenuPartOpenEnd : public virtual IMenuPart {
public:
    virtual void OnMenuOpenEnd() = 0;
};

class IMenuPartCloseStart : public virtual IMenuPart {
public:
    virtual void OnMenuCloseStart() = 0;
};

class IMenuPartCloseEnd : public virtual IMenuPart {
public:
    virtual void OnMenuCloseEnd() = 0;
};

/// The component is enabled from the start of its menu's opening to the end of its closing.
class IMenuPartAutoEnable : public virtual IMenuPart {};

} // namespace tramvik
