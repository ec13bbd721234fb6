/*
 * Declares the render types and their shared pointers by name only, so that headers can mention
 * them without including their definitions.
 */
#pragma once

#include <memory>

namespace tramvik {

class Bitmap;
class Camera;
class GeometryBuffer;
class Material;
class Mesh;
class PropertyBlock;
class RenderTexture;
class Texture;
struct Sprite;

using MaterialPtr = std::shared_ptr<Material>;
using MeshPtr = std::shared_ptr<Mesh>;
using RenderTexturePtr = std::shared_ptr<RenderTexture>;
using SpritePtr = std::shared_ptr<Sprite>;
using TexturePtr = std::shared_ptr<Texture>;

} // namespace tramvik
