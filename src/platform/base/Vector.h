#pragma once

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace tramvik {

// The build sets GLM to left-handed, and to start vectors at zero and rotations and matrices at identity.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Int2 = glm::ivec2;
using Int3 = glm::ivec3;
using Quat = glm::quat;
using Mat4 = glm::mat4;

} // namespace tramvik
