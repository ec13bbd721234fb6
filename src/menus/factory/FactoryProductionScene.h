#pragma once

#include "art/sounds/AudioSound.h"
#include "engine/menus/MenuPart.h"
#include "menus/factory/FactoryMenuItem.h"
#include "protocol/ids/FactoryBuildingId.h"

#include <vector>

namespace tramvik {

class Image;
class RectTransform;
struct CConfigStaticFactoryMaterial;
struct CFactoryDataPrototype;

/// The cut-away of the factory: a belt that carries materials through its machine, dressed for each kind.
class CFactoryProductionScene final : public CFactoryMenuItem, public IMenuPartAutoEnable {
public:
    /// How a kind's two tools work.
    enum class EMotion { Stamp, Spin, Swing, Shuttle };

    struct SKind {
        EFactoryBuildingId Factory;
        Color Wall;
        Color Machine;
        const char* Core;
        const char* Tool;
        const char* Puff;
        const char* Prop;
        EMotion Motion;
        EAudioSound Sound;
    };

    static CFactoryProductionScene& Build(GameObject& root);

    void OnFactoryChanged(const CFactoryDataPrototype& before, bool isInitialSet) override;
    bool IsRunning() const { return recipe != nullptr; }

private:
    static const SKind& KindOf(EFactoryBuildingId factory);

    void Update() override;
    void Dress();
    void Pose();
    void PoseTool(RectTransform& tool, float side) const;
    void PoseBelt();

    Ref<Image> wall;
    Ref<Image> lamp;
    Ref<Image> core;
    Ref<RectTransform> belt;
    std::vector<Ref<Image>> casing;
    std::vector<Ref<Image>> tools;
    std::vector<Ref<Image>> props;
    std::vector<Ref<Image>> puffs;
    std::vector<Ref<Image>> goods;
    std::vector<Ref<RectTransform>> rollers;
    const SKind* kind = nullptr;
    /// Null while the line stands.
    const CConfigStaticFactoryMaterial* recipe = nullptr;
    /// One good enters the machine at each whole number.
    float beats = 0;
};

} // namespace tramvik
