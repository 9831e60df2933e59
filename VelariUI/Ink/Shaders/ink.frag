#version 440

layout(location = 0) in vec2 place;   // in the view
layout(location = 1) in vec3 stroke;  // how far from the middle of the stroke, and how far it reaches, in pixels
layout(location = 2) in float clear;  // how far from the nearest card, in pixels
layout(location = 3) in vec4 shade;

layout(location = 0) out vec4 fragment;

layout(std140, binding = 0) uniform Uniforms {
    mat4 matrix;
    vec2 origin;
    float zoom;
    float pixels;
    float widening;
    float opacity;
    vec4 covers[8];  // middle and half size of the controls above the board, in the view
    vec4 corners[8]; // their radii, each in x
};

// How much of a pixel is seen that lies so far inside an edge.
float seen(float inside) { return clamp(inside + 0.5, 0.0, 1.0); }

float outside(vec4 cover, float corner)
{
    vec2 beyond = abs(place - cover.xy) - cover.zw + corner;
    return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - corner;
}

void main()
{
    float visible = seen(stroke.z - length(stroke.xy)) * seen(clear);
    for (int i = 0; i < 8; ++i)
        visible *= seen(pixels * outside(covers[i], corners[i].x));
    fragment = visible * shade;
}
