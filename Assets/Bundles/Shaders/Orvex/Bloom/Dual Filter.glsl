// Blurs a picture while it becomes half as large (down), or twice as large (up).
#fragment
in vec2 vUv;

uniform sampler2D picture;
uniform sampler2D _PrevLevel;  // the same size on the way down
uniform vec4 _HalfPixel;
uniform float _PASS_DOWN;
uniform float _PASS_UP;
uniform float _BLOOM_ACCUMULATE;
uniform float _BLOOM_SCATTER;
uniform float _ScatteringAmount;

out vec4 result;

vec3 At(float x, float y) { return textureLod(picture, vUv + _HalfPixel.xy * vec2(x, y), 0).rgb; }

vec3 Down() { return (At(0, 0) * 4 + At(-1, -1) + At(1, -1) + At(-1, 1) + At(1, 1)) / 8; }

vec3 Up() {
    vec3 near = At(-1, -1) + At(1, -1) + At(-1, 1) + At(1, 1);
    vec3 light = (At(-2, 0) + At(2, 0) + At(0, -2) + At(0, 2) + 2 * near) / 12;
    vec3 before = textureLod(_PrevLevel, vUv, 0).rgb;
    if (_BLOOM_ACCUMULATE > 0.5) light += before;
    if (_BLOOM_SCATTER > 0.5) light = mix(before, light, _ScatteringAmount);
    return light;
}

void main() {
    vec3 light = vec3(0);
    if (_PASS_DOWN > 0.5) light = Down();
    if (_PASS_UP > 0.5) light = Up();
    result = vec4(light, 1);
}
