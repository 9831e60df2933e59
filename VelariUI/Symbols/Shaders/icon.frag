#version 440

// Takes the mean of all that a screen pixel covers, so that an icon is as clean in a view that is zoomed out.

layout(location = 0) in vec2 at;
layout(location = 1) in vec4 bounds; // of the icon within a picture that holds many
layout(location = 2) in vec2 size;   // of that picture

layout(location = 0) out vec4 fragment;

layout(std140, binding = 0) uniform Uniforms {
    mat4 matrix;
    float opacity;
};
layout(binding = 1) uniform sampler2D picture;

const int taps = 4;

void main()
{
    vec2 across = dFdx(at), down = dFdy(at);
    float covered = max(length(across * size), length(down * size)); // pixels of the picture
    float spread = clamp(1.0 - 1.0 / max(covered, 1.0), 0.0, 1.0);   // sampling itself takes the mean of one

    vec4 sum = vec4(0.0);
    for (int x = 0; x < taps; ++x)
        for (int y = 0; y < taps; ++y) {
            vec2 tap = spread * ((vec2(x, y) + 0.5) / float(taps) - 0.5);
            vec2 place = at + tap.x * across + tap.y * down;
            vec2 inside = step(bounds.xy, place) * step(place, bounds.zw);
            sum += inside.x * inside.y * texture(picture, place);
        }
    fragment = sum / float(taps * taps) * opacity;
}
