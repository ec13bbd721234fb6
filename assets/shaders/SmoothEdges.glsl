// Blurs along edges, which it finds by their contrast: a third of the cost of multisampling on a software rasteriser.
// The source has the size of the target; single pixels are read faster than blended ones.

#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

#ifdef FRAGMENT
vec3 Pixel(ivec2 at) {
    return texelFetch(_MainTex, clamp(at, ivec2(0), textureSize(_MainTex, 0) - 1), 0).rgb;
}

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec3 left = Pixel(here - ivec2(1, 0));
    vec3 right = Pixel(here + ivec2(1, 0));
    vec3 below = Pixel(here - ivec2(0, 1));
    vec3 above = Pixel(here + ivec2(0, 1));
    const vec3 luma = vec3(0.3, 0.59, 0.11);
    // A level edge differs up and down, and is blurred across.
    vec2 along = abs(vec2(dot(above - below, luma), dot(right - left, luma)));
    along *= 0.7 / (along.x + along.y + 0.05);
    vec3 blurred = 0.5 * (along.x * (left + right) + along.y * (below + above));
    fragColor = vec4(Pixel(here) * (1.0 - along.x - along.y) + blurred, 1.0);
}
#endif
