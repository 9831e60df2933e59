#version 440

layout(location = 0) in vec2 position;
layout(location = 1) in vec3 edge;
layout(location = 2) in float clearance;
layout(location = 3) in vec4 color;

layout(location = 0) out vec2 place;
layout(location = 1) out vec3 stroke;
layout(location = 2) out float clear;
layout(location = 3) out vec4 shade;

layout(std140, binding = 0) uniform Uniforms {
    mat4 matrix;
    vec2 origin;
    float zoom;
    float pixels;
    float widening;
    float opacity;
    vec4 covers[8];
    vec4 corners[8];
};

void main()
{
    place = origin + zoom * position;
    stroke = zoom * pixels * vec3(edge.xy, edge.z + widening);
    clear = zoom * pixels * clearance;
    shade = opacity * color;
    gl_Position = matrix * vec4(place, 0.0, 1.0);
}
