#include "city/buildings/SceneNameTag.h"

#include "platform/canvas/RectTransform.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerBase.h"

namespace tramvik {

void CSceneNameTag::Show(CUiNameTagManagerBase& tags, ENameTagType shownType, const CNameTagDataBase& data) {
    if (Is(shownType) && Tag()) {
        tags.UpdateNameTag(*id, data);
        return;
    }
    Release();
    manager = tags;
    type = shownType;
    id = tags.SpawnNameTag(type, data);
}

void CSceneNameTag::Release() {
    if (const auto released = std::exchange(id, std::nullopt); released && manager) {
        manager->ReleaseNameTag(*released);
    }
}

CUiNameTagBase* CSceneNameTag::Tag() const {
    return id && manager ? manager->GetNameTag(*id) : nullptr;
}

RectTransform* CSceneNameTag::Rectangle() const {
    const CUiNameTagBase* tag = Tag();
    return tag ? &tag->TutorialRectTransform() : nullptr;
}

} // namespace tramvik
