// Blurs along edges, which it finds by their contrast: a third of the cost of multisampling on a software rasteriser.

#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

#ifdef FRAGMENT
float Luma(vec2 at) {
    return dot(textureLod(_MainTex, at, 0.0).rgb, vec3(0.3, 0.59, 0.11));
}

void main() {
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
    // Three taps around the pixel are the fewest that give a slope.
    float upperLeft = Luma(vUv + vec2(-0.5, 0.5) * texel);
    float upperRight = Luma(vUv + vec2(0.5, 0.5) * texel);
    float below = Luma(vUv + vec2(0.0, -0.5) * texel);
    vec2 along = vec2(below - 0.5 * (upperLeft + upperRight), upperRight - upperLeft);
    vec2 reach = along / (min(abs(along.x), abs(along.y)) + 0.02);
    reach *= min(1.0, 1.6 / max(length(reach), 0.001)) * 0.5 * texel;
    fragColor = 0.5 * (textureLod(_MainTex, vUv - reach, 0.0) + textureLod(_MainTex, vUv + reach, 0.0));
}
#endif
