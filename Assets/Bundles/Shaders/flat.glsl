// All flat things: pictures, words, bars, particles. One draw call takes as many as there are places for textures.
#vertex
layout(location = 0) in vec2 position;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec2 extra;
layout(location = 4) in vec4 clip;
layout(location = 5) in uint kind;

uniform mat4 toClip;

out vec4 vColor;
out vec2 vUv;
out vec2 vExtra;
out vec2 vPlace;
flat out vec4 vClip;
flat out uint vKind;

void main() {
    gl_Position = toClip * vec4(position, 0, 1);
    vColor = color;
    vUv = uv;
    vExtra = extra;
    vPlace = position;
    vClip = clip;
    vKind = kind;
}

#fragment
in vec4 vColor;
in vec2 vUv;
in vec2 vExtra;
in vec2 vPlace;
flat in vec4 vClip;
flat in uint vKind;

uniform sampler2D textures[PLACES];
uniform vec4 _Bright;       // 1 where colours may be brighter than white
uniform vec4 holeCount;
uniform vec4 holes[8];      // middle and half size; none where that is 0
uniform vec4 holeEdges[8];  // round or not, how soft, the corner's radius

out vec4 result;

vec4 Texel(uint place) {
#if PLACES == 1
    return textureLod(textures[0], vUv, 0);
#elif PLACES == 2
    return place == 0u ? textureLod(textures[0], vUv, 0) : textureLod(textures[1], vUv, 0);
#else
    switch (place) {
        case 0u: return textureLod(textures[0], vUv, 0);
        case 1u: return textureLod(textures[1], vUv, 0);
        case 2u: return textureLod(textures[2], vUv, 0);
        case 3u: return textureLod(textures[3], vUv, 0);
        case 4u: return textureLod(textures[4], vUv, 0);
        case 5u: return textureLod(textures[5], vUv, 0);
        case 6u: return textureLod(textures[6], vUv, 0);
        default: return textureLod(textures[7], vUv, 0);
    }
#endif
}

/// What soft holes leave of a place.
float Holes() {
    float left = 1;
    for (int i = 0; i < int(holeCount.x); ++i) {
        vec2 size = holes[i].zw, way = abs(vPlace - holes[i].xy);
        if (size.x <= 0) continue;
        float corner = min(holeEdges[i].z, min(size.x, size.y));
        vec2 beyond = way - size + corner;
        float distance = holeEdges[i].x > 0.5 ? (length(way / size) - 1) * min(size.x, size.y)
                                              : length(max(beyond, 0)) + min(max(beyond.x, beyond.y), 0) - corner;
        left *= smoothstep(0, holeEdges[i].y, distance);
    }
    return left;
}

/// Words lie in layers: shadows and outlines below the faces. While they fade, two layers of ink together are as dense
/// as one face, and the faces have none behind them.
float Fading(float distance, float soft) {
    const float faceEdge = 0.455;
    float ink = (1 - sqrt(1 - vColor.a)) / max(vColor.a, 0.001);
    return ink * (1 - smoothstep(faceEdge - soft, faceEdge + soft, distance));
}

void main() {
    vec4 texel = Texel(vKind & 255u);
    uint style = vKind >> 8;
    float soft = max(fwidth(texel.a) * 0.7, 0.004);
    vec4 color = vec4(vColor.rgb * vColor.a, vColor.a);
    if (style == 2u) {  // words: the texel tells how far it is to the letter's edge
        result = color * smoothstep(vExtra.x - soft, vExtra.x + soft, texel.a);
        if (vExtra.x < 0.4 && vColor.a < 0.999) result *= Fading(texel.a, soft);
    } else {
        result = texel * color;
        result.rgb += (result.a - result.rgb) * vExtra.x;  // nearer to white
        if (style == 1u) result.rgb = vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114)));
        if (style == 3u) result.a = 0;  // light is added to what is there
        if (style == 4u) result.rgb *= 1 + 0.3 * _Bright.x;
    }
    if (vExtra.y > 0.5) result *= Holes();
    vec2 inside = step(vClip.xy, vPlace) * step(vPlace, vClip.zw);
    result *= inside.x * inside.y;
}
