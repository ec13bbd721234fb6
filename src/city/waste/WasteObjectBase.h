#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

class GameObject;
class Transform;

/// A heap or a container that stands on a marker. The player acts on it through its tag.
class CWasteObjectBase : public Component, public IWasteTagObject, public ISimplePoolable, public ISimplePoolInitable {
public:
    void PoolInit() override;
    void Enable() override;
    void Disable(Action<> onComplete) override;

    virtual void Set(float scale, GameObject& marker, bool isInCity);
    /// Ignored while it runs.
    virtual void DoAnimationOnCollect(Action<> onComplete);
    Vec3 WorldPosition() const;

    /// The name of its marker.
    std::string SpawnPositionName;
    bool IsInCity = false;

protected:
    Ref<Transform> meshTransform;
    Tween onCollectSequence;

private:
    Ref<GameObject> poolParent;
};

} // namespace tramvik
