// Linear fog. A material leaves it out with _NO_FOG.

#ifndef _NO_FOG
#define FOGGED
uniform vec4 _FogColor;
// The plane that gives 0 where the fog starts and 1 where it ends. All 0 without any.
uniform vec4 _FogPlane;
VARYING float vFog;
#endif

#ifdef VERTEX
void PassFog(vec3 world) {
#ifdef FOGGED
    vFog = dot(_FogPlane, vec4(world, 1.0));
#endif
}
#else
vec3 ApplyFog(vec3 rgb) {
#ifdef FOGGED
    return mix(rgb, _FogColor.rgb, clamp(vFog, 0.0, 1.0));
#else
    return rgb;
#endif
}
#endif
