#include "common/Kawase.glsl"

#ifdef FRAGMENT
void main() {
    fragColor = vec4(Blurred().rgb, 1.0);
}
#endif
