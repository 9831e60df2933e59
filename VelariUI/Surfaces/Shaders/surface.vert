#version 440

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 feather;
layout(location = 2) in vec4 color;

layout(location = 0) out vec4 shade;

layout(std140, binding = 0) uniform Uniforms {
    mat4 matrix;
    float opacity;
    float pixel;
};

void main()
{
    shade = color * opacity;
    gl_Position = matrix * vec4(position + feather * pixel, 0.0, 1.0);
}
