#version 440

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 frame;
layout(location = 3) in vec2 pixels;

layout(location = 0) out vec2 at;
layout(location = 1) out vec4 bounds;
layout(location = 2) out vec2 size;

layout(std140, binding = 0) uniform Uniforms {
    mat4 matrix;
    float opacity;
};

void main()
{
    at = place;
    bounds = frame;
    size = pixels;
    gl_Position = matrix * vec4(position, 0.0, 1.0);
}
