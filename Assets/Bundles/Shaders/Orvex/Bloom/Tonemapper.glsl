// Adds light to the picture that is there, by one of the curves that never make more than white of it.
#fragment
in vec2 vUv;

uniform sampler2D picture;
uniform float _Intensity;
uniform float _TM_NEUTRAL;
uniform float _TM_REINHARD;
uniform float _TM_ACES;
uniform float _TM_ACES_STELAR;
uniform float _TM_UNREAL;

out vec4 result;

vec3 Film(vec3 x) { return x * (2.51 * x + 0.03) / (x * (2.43 * x + 0.59) + 0.14); }

void main() {
    vec3 light = textureLod(picture, vUv, 0).rgb * _Intensity;
    vec3 shown = _TM_NEUTRAL * (1 - exp(-light))                  // keeps its colour longest
               + _TM_REINHARD * light / (1 + light)
               + _TM_ACES * Film(light)
               + _TM_ACES_STELAR * Film(light * 0.6)              // the same, softer
               + _TM_UNREAL * light / (light + 0.155) * 1.019;
    result = vec4(min(shown, vec3(1)), 0);
}
