// Vertex colours as they are: skies, markers and glows.

#include "common/Surface.glsl"

VARYING vec4 vColor;

#ifdef VERTEX
void main() {
    PlaceVertex();
    vColor = BaseColor() + vec4(Emission(), 0.0);
}
#else
void main() {
    FinishFragment(vColor);
}
#endif
