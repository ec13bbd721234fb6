#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMultiImage;
class GameObject;
class Label;

TRAMVIK_ENUM(EUiMarkerType, int, None = 0, Critical = 1, Noteworthy = 2, Info = 3)
TRAMVIK_ENUM(EUiMarkerTextType, int, None = 0, Number = 1, ExclamationMark = 2)

/// A dot with a number on the top right corner of its holder. It reads its function only when it is refreshed.
class CUiMarker final : public UiComponent {
public:
    static CUiMarker& Build(GameObject& root);

    void Init(GameObject& home);
    void Set(Callback<int()> number, EUiMarkerType type, GameObject& holder, EUiMarkerTextType shownAs,
             bool isMaskable);
    void Refresh();
    void Recycle();
    void ReplaceFunc(Callback<int()> number) { numberFunc = std::move(number); }
    void OverrideHide(bool state);
    bool IsInUse() const { return isInUse; }

private:
    Ref<GameObject> originalParent;
    Ref<Label> textValue;
    Ref<CMultiImage> bg;
    Callback<int()> numberFunc;
    EUiMarkerTextType textType = EUiMarkerTextType::None;
    bool isInUse = false;
    bool hidden = false;
};

/// Lends markers; the main menu has it.
class CUiMarkerManager final : public Component {
public:
    void Init();

    CUiMarker& GetMarker(Callback<int()> numberFunc, EUiMarkerType type, GameObject& holder, EUiMarkerTextType textType,
                         bool maskable = true);
    /// Takes a marker into `marker`, refreshes it or gives it back, as the value is above zero or not.
    void SetMarker(const Callback<int()>& valueFunc, Ref<CUiMarker>& marker, GameObject& holder, EUiMarkerType type,
                   EUiMarkerTextType textType, bool maskable = true);
    void HideAll(bool state);

private:
    CUiMarker& Spawn();

    std::vector<Ref<CUiMarker>> markersPool;
    bool areHidden = false;
};

/// A member through which a menu keeps one marker.
class CUiMarkerWrapper {
public:
    CUiMarkerWrapper() = default;
    explicit CUiMarkerWrapper(const Ref<GameObject>& holder) : Holder(holder) {}

    void Set(CUiMarkerManager& manager, const Callback<int()>& valueFunc, EUiMarkerType type,
             EUiMarkerTextType textType, GameObject* overrideHolder = nullptr);
    /// For a value, or a yes or no, that holds until the next call.
    void Set(CUiMarkerManager& manager, int value, EUiMarkerType type, EUiMarkerTextType textType,
             GameObject* overrideHolder = nullptr);
    void Recycle();
    bool IsActive() const { return static_cast<bool>(marker); }

    Ref<GameObject> Holder;

private:
    Ref<CUiMarker> marker;
};

/// The same with the look chosen by the view.
class CUiMarkerWrapperPredefined : public CUiMarkerWrapper {
public:
    CUiMarkerWrapperPredefined() = default;
    CUiMarkerWrapperPredefined(const Ref<GameObject>& holder, EUiMarkerType type, EUiMarkerTextType textType)
        : CUiMarkerWrapper(holder), Type(type), TextType(textType) {}

    void Set(CUiMarkerManager& manager, int value, GameObject* overrideHolder = nullptr) {
        CUiMarkerWrapper::Set(manager, value, Type, TextType, overrideHolder);
    }

    EUiMarkerType Type = EUiMarkerType::Critical;
    EUiMarkerTextType TextType = EUiMarkerTextType::Number;
};

} // namespace tramvik
