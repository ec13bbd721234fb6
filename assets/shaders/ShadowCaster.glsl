// Depth alone, as the sun sees it.

#include "common/Transform.glsl"
#include "common/Mesh.glsl"

#ifdef VERTEX
void main() {
    gl_Position = WorldToClip(ObjectToWorld(position));
}
#else
void main() {}
#endif
