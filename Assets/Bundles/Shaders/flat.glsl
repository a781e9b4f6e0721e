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

uniform sampler2D textures[8];

out vec4 result;

vec4 Texel(uint place) {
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
}

void main() {
    vec4 texel = Texel(vKind & 255u);
    uint style = vKind >> 8;
    float soft = max(fwidth(texel.a) * 0.7, 0.004);
    vec4 color = vec4(vColor.rgb * vColor.a, vColor.a);
    if (style == 2u) {  // words: the texel tells how far it is to the letter's edge
        result = color * smoothstep(vExtra.x - soft, vExtra.x + soft, texel.a);
    } else {
        result = texel * color;
        result.rgb += (result.a - result.rgb) * vExtra.x;  // nearer to white
        if (style == 1u) result.rgb = vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114)));
        if (style == 3u) result.a = 0;  // light is added to what is there
    }
    vec2 inside = step(vClip.xy, vPlace) * step(vPlace, vClip.zw);
    result *= inside.x * inside.y;
}
