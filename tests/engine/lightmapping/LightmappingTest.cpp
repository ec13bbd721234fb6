#include "engine/lightmapping/LightMapSettings.h"
#include "engine/lightmapping/LightmappDisable.h"
#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

TEST(Lightmapping, RevertUndoesAnyNumberOfSetStates) {
    GameObject& object = GameObject::Create("House");
    object.GetTransform().SetPosition({1, 5, 2});
    object.SetActive(false);
    auto& settings = object.Add<CLightMapSettings>();
    settings.SetState(1);
    settings.SetState(3);
    EXPECT_TRUE(object.IsActiveSelf());
    EXPECT_EQ(object.GetTransform().Position(), Vec3(1, 600, 2));

    settings.Revert();
    EXPECT_FALSE(object.IsActiveSelf());
    EXPECT_EQ(object.GetTransform().Position(), Vec3(1, 5, 2));
}

TEST(Lightmapping, ObjectsSwitchForTheBakeAndBack) {
    GameObject& object = GameObject::Create("Lamp");
    auto& toggle = object.Add<CLightmappDisable>();
    for (const bool baking : {true, false}) {
        toggle.StateForLightmapping = ELightmappState::Enable;
        toggle.SetState(baking);
        EXPECT_EQ(object.IsActiveSelf(), baking);
        toggle.StateForLightmapping = ELightmappState::Disable;
        toggle.SetState(baking);
        EXPECT_EQ(object.IsActiveSelf(), !baking);
    }
}

} // namespace
} // namespace tramvik
