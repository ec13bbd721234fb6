// Vertex colours as they are: skies, markers and glows.

#include "common/Surface.glsl"

VARYING vec4 vColor;

#ifdef VERTEX
void main() {
    PlaceVertex();
    vec4 base = BaseColor();
    vColor = vec4(Desaturated(base.rgb + Emission()), base.a);
}
#else
void main() {
    FinishFragment(vColor);
}
#endif
