#include "common/Kawase.glsl"

#ifdef FRAGMENT
void main() {
    fragColor = Blurred();
}
#endif
