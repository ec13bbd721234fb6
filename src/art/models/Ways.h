#pragma once

#include "art/models/MeshBuilder.h"

/// Roads and tracks that landscapes and models lay on the ground, to match those that carry the traffic.
/// Heights grow with the width, so that a model's own scale changes nothing.
namespace tramvik::props {

/// Turns the corners of a line into bends.
std::vector<Vec3> Bent(std::initializer_list<Vec3> corners, float radius);

void Road(MeshBuilder& mesh, std::span<const Vec3> line, float width);
void Railway(MeshBuilder& mesh, std::span<const Vec3> line, float width);

} // namespace tramvik::props
