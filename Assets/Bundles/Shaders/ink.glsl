// The outline round a mesh: its back, grown by the outline's width and pushed behind the mesh, so that only the
// silhouette shows.
#vertex
layout(location = 0) in vec3 position;
layout(location = 2) in vec3 outward;

uniform mat4 toWorld;
uniform mat4 toClip;
uniform vec2 width;    // in clip space
uniform float behind;  // in clip space

void main() {
    vec4 place = toClip * toWorld * vec4(position, 1);
    vec2 direction = (toClip * vec4(mat3(toWorld) * outward, 0)).xy / max(width, vec2(1e-6));
    float size = length(direction);
    if (size > 1e-5) place.xy += direction / size * width * place.w;
    place.z += behind * place.w;
    gl_Position = place;
}

#fragment
uniform vec4 ink;

out vec4 result;

void main() {
    result = vec4(ink.rgb * ink.a, ink.a);
}
