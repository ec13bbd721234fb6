// Blurs along edges, which it finds by their contrast: a third of the cost of multisampling on a software rasteriser.
// The source has the size of the target; single pixels are read faster than blended ones.

#pragma pass cull=off depth=off
#include "common/FullScreen.glsl"

#ifdef FRAGMENT
vec4 Pixel(ivec2 at) {
    return texelFetch(_MainTex, clamp(at, ivec2(0), textureSize(_MainTex, 0) - 1), 0);
}

void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec4 left = Pixel(here - ivec2(1, 0));
    vec4 right = Pixel(here + ivec2(1, 0));
    vec4 below = Pixel(here - ivec2(0, 1));
    vec4 above = Pixel(here + ivec2(0, 1));
    // Coverage counts too: a dark model has edges on a clear ground.
    const vec4 weights = vec4(0.3, 0.59, 0.11, 1.0);
    // A level edge differs up and down, and is blurred across.
    vec2 along = abs(vec2(dot(above - below, weights), dot(right - left, weights)));
    along *= 0.7 / (along.x + along.y + 0.05);
    vec4 blurred = 0.5 * (along.x * (left + right) + along.y * (below + above));
    fragColor = Pixel(here) * (1.0 - along.x - along.y) + blurred;
}
#endif
