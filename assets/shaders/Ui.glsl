// Everything on a canvas: sprites, distance-field glyphs and rounded boxes, mixed freely in one draw. A new variant
// stalls its first frame, so what costs little is switched by uniforms, and only textures and rare effects by keywords.

#pragma pass blend=premultiplied cull=off depth=off

#include "common/Transform.glsl"

VARYING vec4 vColor;
VARYING vec4 vUvs;
flat VARYING vec4 vParams;
flat VARYING vec4 vRadii;
flat VARYING vec2 vKind;
VARYING vec2 vCanvasPosition;

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec4 uvs;
layout(location = 3) in vec4 params;
layout(location = 4) in vec4 radii;
layout(location = 5) in vec4 kind;

void main() {
    gl_Position = WorldToClip(ObjectToWorld(position));
    vColor = color;
    vUvs = uvs;
    vParams = params;
    vRadii = radii;
    vKind = kind.xy;
    vCanvasPosition = position.xy;
}
#else
const float Sprite = 1.0;
const float PremultipliedSprite = 2.0;
const float Glyph = 3.0;
const float Shape = 4.0;

uniform sampler2D _Texture0;
uniform sampler2D _Texture1;
uniform sampler2D _Texture2;
uniform sampler2D _Texture3;
uniform float _PixelsAUnit;
// A centre and a half size each, the second less the radius.
uniform vec4 _ClipBounds;
uniform vec4 _ClipRounded;
// And its inverse.
uniform vec2 _ClipRadius;
// 0 or 1 each.
uniform float _Grey;
uniform float _Additive;
uniform float _Shine;

layout(location = 0) out vec4 uiColor;

float BoxDistance(vec2 point, vec2 halfSize, float radius) {
    vec2 outside = abs(point) - halfSize + radius;
    return length(max(outside, 0.0)) + min(max(outside.x, outside.y), 0.0) - radius;
}

float ShapeCoverage() {
    vec2 point = vUvs.xy;
    vec2 side = point.x < 0.0 ? vRadii.xy : vRadii.wz;
    float outside = BoxDistance(point, vParams.xy, point.y < 0.0 ? side.x : side.y);
    outside = vParams.w > 0.0 ? max(outside, -outside - vParams.w) : outside;
    float pixel = fwidth(point.x);
    float edge = clamp(0.5 - outside / max(vParams.z + pixel, 1e-4), 0.0, 1.0);
    return vParams.z > 0.0 ? edge * edge * (3.0 - 2.0 * edge) : edge;
}

// Every pixel pays for this, so it does without roots and divisions: close to the edge of a circle, the distance to it is
// (radius * radius - distance * distance) / (2 * radius).
float ClipCoverage() {
    vec2 inBounds = _ClipBounds.zw - abs(vCanvasPosition - _ClipBounds.xy);
    vec2 fromCorner = max(abs(vCanvasPosition - _ClipRounded.xy) - _ClipRounded.zw, 0.0);
    float inRounded = 0.5 * (_ClipRadius.x - dot(fromCorner, fromCorner) * _ClipRadius.y);
    return clamp(0.5 + min(min(inBounds.x, inBounds.y), inRounded) * _PixelsAUnit, 0.0, 1.0);
}

// A draw reads only the textures that it needs, but each of them for every pixel: a read inside a branch has no
// derivatives. The first holds glyphs.

float Coverage() {
    float coverage = vKind.x == Shape ? ShapeCoverage() : 1.0;
#ifdef _UI_TEXTURE0
    float inside = texture(_Texture0, vUvs.xy).r;
    float blur = max(fwidth(inside) * 0.6 + vParams.y, 1e-4);
    coverage = vKind.x == Glyph ? smoothstep(vParams.x - blur, vParams.x + blur, inside) : coverage;
#endif
    return coverage;
}

// With premultiplied alpha.
vec4 Picture() {
    vec4 picture = vec4(Coverage());
#ifdef _UI_TEXTURE1
    vec4 texel = texture(_Texture1, vUvs.xy);
#ifdef _UI_TEXTURE2
    texel = mix(texel, texture(_Texture2, vUvs.xy), bvec4(vKind.y == 2.0));
#endif
#ifdef _UI_TEXTURE3
    texel = mix(texel, texture(_Texture3, vUvs.xy), bvec4(vKind.y == 3.0));
#endif
    texel.rgb *= vKind.x == Sprite ? texel.a : 1.0;
    picture = vKind.x == Sprite || vKind.x == PremultipliedSprite ? texel : picture;
#endif
    return picture;
}

void main() {
    vec4 result = Picture();
    result *= vec4(vColor.rgb * vColor.a, vColor.a);
    result.rgb = mix(result.rgb, vec3(dot(result.rgb, vec3(0.3, 0.59, 0.11))), _Grey);
#ifdef _UI_SHINE
    float streak = 1.0 - smoothstep(0.0, 0.14, abs(vUvs.z - 0.25 * vUvs.w - mix(-0.4, 1.15, _Shine)));
    result.rgb = mix(result.rgb, result.aaa, 0.55 * streak);
#endif
    result *= ClipCoverage();
#ifdef _UI_STENCIL
    if (result.a < 0.5) {
        discard;
    }
#endif
    result.a *= 1.0 - _Additive;
    uiColor = result;
}
#endif
