#pragma once

#include "ui/tags/NameTagData.h"
#include <optional>

namespace tramvik {

class CNameTagDataBase;
class CUiNameTagBase;
class CUiNameTagManagerBase;
class RectTransform;

/// One name tag of a scene object, shown or not.
class CSceneNameTag {
public:
    /// Spawns the tag, or gives new data to the one that shows. One of another type is replaced.
    void Show(CUiNameTagManagerBase& tags, ENameTagType shownType, const CNameTagDataBase& data);
    void Release();

    bool IsShown() const { return id.has_value(); }
    bool Is(ENameTagType wanted) const { return id && type == wanted; }
    std::optional<int> Id() const { return id; }
    /// Both are null while it is not shown.
    CUiNameTagBase* Tag() const;
    RectTransform* Rectangle() const;

private:
    Ref<CUiNameTagManagerBase> manager;
    std::optional<int> id;
    ENameTagType type = ENameTagType::None;
};

} // namespace tramvik
