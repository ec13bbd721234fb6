#pragma once

#include "core/input/InputLock.h"
#include "engine/input/InputController.h"
#include "platform/base/Enum.h"
#include "platform/base/Lists.h"
#include "platform/base/OrderedMap.h"
#include "platform/canvas/UiComponent.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class Label;
class ScrollRect;

/// The part of `CDropdownMenuBase` that does not depend on its enumeration: a header, and a table that it opens.
class CDropdownMenuCore : public UiComponent,
                          public InjectedBase<CDropdownMenuCore>,
                          public CEscapeController::IEscapeHandler {
public:
    void Construct(CInputController& input, CEscapeController& escape);
    /// Makes the elements, and hides the dropdown until it is enabled.
    void Init();
    void Release();
    void OnButtonClick();

    bool IsOpen() const { return isOpen; }
    int ElementCount() const { return CountOf(elements); }
    /// While one is held, neither a tap outside nor the back key closes the table.
    void AddLock(const CInputLock& lock) { inputLocks.Add(lock); }
    void RemoveLock(const CInputLock& lock) { inputLocks.Remove(lock); }
    bool InputLocked() const { return inputLocks.IsLocked(); }
    void SetInteractable(bool state);
    void FadeOut();
    bool ProcessEscape() override;

    CEvent<> OnDropdownExpanded;

protected:
    enum class EDirection { Down, Up };

    void BuildDropdown(GameObject& root, int visibleElements, EDirection direction);
    void Show(int defaultId);
    void Select(int id);
    RectTransform* ElementRect(int id) const;

private:
    virtual std::vector<int> ValidIds() const = 0;
    virtual std::string CaptionOf(int id) const = 0;
    virtual void Choose(int id) = 0;

    GameObject& BuildElement(int id);
    void SetOpen(bool state);
    void OnPointerChanged(EInputKeyState state);
    void Repaint();

    Ref<CInputController> inputController;
    Ref<CEscapeController> escapeController;
    Ref<Label> header;
    Ref<RectTransform> tableRoot;
    Ref<ScrollRect> scrollRect;
    OrderedMap<int, Ref<GameObject>> elements;
    CInputLockHelper inputLocks;
    int maxVisibleElements = 4;
    int activeId = 0;
    bool isOpen = false;
};

/// Picks one member of the enumeration `T`.
template <class T> class CDropdownMenuBase : public CDropdownMenuCore {
public:
    /// Shows it, and chooses that member as a tap would.
    void Enable(T defaultId) { Show(ToUnderlying(defaultId)); }
    RectTransform* GetElement(T id) const { return ElementRect(ToUnderlying(id)); }

    virtual void OnElementClick(T id) {
        Select(ToUnderlying(id));
        OnElementSelected.Invoke(id);
    }

    /// Empty for all of them, ascending.
    std::vector<T> elementOrder;
    CEvent<T> OnElementSelected;

private:
    virtual bool IsElementValid(T id) const = 0;
    virtual std::string Caption(T id) const = 0;

    std::vector<int> ValidIds() const final {
        std::vector<int> ids;
        for (const T id : elementOrder.empty() ? EnumValues<T>() : elementOrder) {
            if (IsElementValid(id)) {
                ids.push_back(ToUnderlying(id));
            }
        }
        return ids;
    }

    std::string CaptionOf(int id) const final { return Caption(static_cast<T>(id)); }
    void Choose(int id) final { OnElementClick(static_cast<T>(id)); }
};

} // namespace tramvik
