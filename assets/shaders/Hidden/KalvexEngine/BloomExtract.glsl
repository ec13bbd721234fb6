// Keeps the bright parts of the image, scaled so that white stays white.

#pragma pass cull=off depth=off
#pragma default _Filter 0.9
#include "common/FullScreen.glsl"

// The threshold, where the knee starts, the knee's width, and a quarter over half that width.
uniform vec4 _Filter;

#ifdef FRAGMENT
float Excess(float brightness) {
    float excess = max(brightness - _Filter.x, 0.0);
#ifdef _USE_SOFT_KNEE
    float intoKnee = clamp(brightness - _Filter.y, 0.0, _Filter.z);
    excess = max(excess, intoKnee * intoKnee * _Filter.w);
#endif
    return excess;
}

void main() {
    vec3 image = texture(_MainTex, vUv).rgb;
    float brightness = max(image.r, max(image.g, image.b));
    fragColor = vec4(image * Excess(brightness) / max(Excess(1.0), 0.0001), 1.0);
}
#endif
