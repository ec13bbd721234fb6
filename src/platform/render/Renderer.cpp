/*
 * Keeps the list of enabled renderers, in no lasting order, and copies a shared material once a
 * renderer wants its own.
 */
#include "platform/render/Renderer.h"

#include "platform/render/Material.h"

namespace tramvik {
namespace {

std::vector<Renderer*> enabledRenderers;

} // namespace

std::span<Renderer* const> Renderer::AllEnabled() {
    return enabledRenderers;
}

void Renderer::SetSharedMaterial(MaterialPtr shared) {
    material = std::move(shared);
    ownsMaterial = false;
}

Material& Renderer::OwnMaterial() {
    if (!ownsMaterial) {
        material = SharedMaterial()->Copy();
        ownsMaterial = true;
    }
    return *material;
}

void Renderer::OnEnable() {
    enabledSlot = enabledRenderers.size();
    enabledRenderers.push_back(this);
}

// Moves the last renderer into the freed slot, which takes constant time but reorders the list. If
// this is the last one, both writes change nothing.
void Renderer::OnDisable() {
    enabledRenderers.back()->enabledSlot = enabledSlot;
    enabledRenderers.at(enabledSlot) = enabledRenderers.back();
    enabledRenderers.pop_back();
}

const MaterialPtr& Renderer::DefaultMaterial() const {
    return Material::Default();
}

} // namespace tramvik
