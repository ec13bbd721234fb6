#pragma once

#include "config/game/Continent.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

class CCameraController;
class Light;

/// A continent's land, water, woods and towns. It is made in tiles, each when the camera comes near.
class CWorldLandscape final : public Component {
public:
    explicit CWorldLandscape(EContinent shown);

    void Construct(CCameraController& camera);

private:
    struct STile {
        /// In plan coordinates, in tiles.
        int x;
        int z;
        /// Empty while the camera is far away.
        Ref<GameObject> object{};
    };

    void Awake() override;
    void LateUpdate() override;
    void Show(STile& tile);
    void Forget(STile& tile);

    EContinent continent;
    std::vector<STile> tiles;
    Ref<CCameraController> cameraController;
};

/// The world map's sun and haze.
class CWorldAtmosphere final : public Component {
public:
    static CWorldAtmosphere& Build(GameObject& root);

    Ref<Light> sun;

private:
    void OnEnable() override;
};

} // namespace tramvik
