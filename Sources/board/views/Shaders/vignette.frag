#version 440

layout(location = 0) in vec2 qt_TexCoord0;

layout(location = 0) out vec4 fragment;

layout(std140, binding = 0) uniform Uniforms {
    mat4 qt_Matrix;
    float qt_Opacity;
    float inner; // where the shade begins, in points from the middle
    float outer; // where it is full
    vec2 size;
};

// A little noise hides the steps between neighbouring shades.
float noise(vec2 place) { return fract(52.9829189 * fract(dot(place, vec2(0.06711056, 0.00583715)))) - 0.5; }

void main()
{
    float way = (length((qt_TexCoord0 - 0.5) * size) - inner) / (outer - inner);
    fragment = vec4(0.0, 0.0, 0.0, clamp(way, 0.0, 1.0) * qt_Opacity + noise(gl_FragCoord.xy) / 255.0);
}
