// Takes what is bright enough to shine, as light: twice the number is twice the light.
#fragment
in vec2 vUv;

uniform sampler2D picture;
uniform vec4 _BloomThreshold;  // where light begins; less what its soft beginning leaves of that
uniform vec4 _TexelSize;
uniform float _DEFLICKER;

out vec4 result;

vec3 Light(vec2 place) {
    vec3 color = pow(max(textureLod(picture, place, 0).rgb, 0), vec3(2.2));
    float brightness = max(max(color.r, color.g), color.b);
    float knee = _BloomThreshold.x + _BloomThreshold.y;
    float soft = clamp(brightness - _BloomThreshold.x + knee, 0, 2 * knee);
    float part = max(soft * soft / (4 * knee + 0.00001), brightness - _BloomThreshold.x);
    return color * part / max(brightness, 0.00001);
}

void main() {
    vec3 light = vec3(0);
    float all = 0;
    for (int i = 0; i < 4; ++i) {
        vec3 one = Light(vUv + (vec2(i & 1, i >> 1) - 0.5) * _TexelSize.xy * 0.5);
        // A single dot that is very bright flickers when it moves, so it counts less.
        float weight = 1 / (1 + _DEFLICKER * max(max(one.r, one.g), one.b));
        light += one * weight;
        all += weight;
    }
    result = vec4(light / all, 1);
}
