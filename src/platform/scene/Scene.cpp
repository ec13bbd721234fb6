/*
 * Creates objects at the root of a scene and takes over its services, along with the parent scene
 * they depend on.
 */
#include "platform/scene/Scene.h"

#include "platform/scene/GameObject.h"

namespace tramvik {

Scene::Scene(std::string name) : name(std::move(name)) {}

GameObject& Scene::CreateObject(std::string objectName) {
    return GameObject::CreateIn(*this, nullptr, std::move(objectName), false);
}

void Scene::SetServices(std::unique_ptr<SceneServices> value, Scene* parentScene) {
    services = std::move(value);
    parent = parentScene;
}

} // namespace tramvik
