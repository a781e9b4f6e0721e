// Things in the world: flat facets in three tones, lit from the upper left, or a picture on them.
#vertex
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 outward;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec4 dark;
layout(location = 5) in vec4 middle;
layout(location = 6) in vec4 light;

uniform mat4 toWorld;
uniform mat4 toClip;
uniform vec3 lightDirection;
uniform vec4 _DONOTROTATEUV;  // pictures stay upright when their mesh is turned about its axis

out vec4 vTone;
out vec2 vUv;

void main() {
    gl_Position = toClip * toWorld * vec4(position, 1);
    vec3 facing = normalize(mat3(toWorld) * normal);
    float lit = max(dot(facing, lightDirection), 0);
    vTone = lit < 0.55 ? mix(dark, middle, lit / 0.55) : mix(middle, light, (lit - 0.55) / 0.45);
    vUv = uv;
    if (_DONOTROTATEUV.x > 0 && uv.x >= 0) {
        vec2 turn = normalize(vec2(toWorld[0][0] + toWorld[2][2], toWorld[2][0] - toWorld[0][2]) + vec2(1e-6, 0));
        vUv = mat2(turn.x, -turn.y, turn.y, turn.x) * (uv - 0.5) + 0.5;
    }
}

#fragment
in vec4 vTone;
in vec2 vUv;

uniform sampler2D picture;
uniform vec2 uvMin;    // its place on the texture
uniform vec2 uvSize;
uniform vec4 tint;      // multiplies
uniform vec4 overlay;   // lies on top, as much as its alpha
uniform float greyness;

out vec4 result;

void main() {
    vec4 color = vTone;
    if (vUv.x >= 0) {
        vec4 texel = textureLod(picture, uvMin + vUv * uvSize, 0);
        color = vec4(texel.rgb + vTone.rgb * (1 - texel.a), 1);
    }
    color *= tint;
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), greyness);
    color.rgb = mix(color.rgb, overlay.rgb, overlay.a);
    result = vec4(color.rgb * color.a, color.a);
}
