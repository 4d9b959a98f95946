#version 330 core
layout(location = 0) in vec4 position;
layout(location = 1) in vec4 place;       // in the texture; from the middle of the shape
layout(location = 2) in vec4 outline;     // half the size; the corners' radius; the border's width, or minus the reach of a blur
layout(location = 3) in vec3 rest;        // the part of a full turn that is shown; the kind; the mask
layout(location = 4) in vec4 fillColor;
layout(location = 5) in vec4 edgeColor;
out vec2 texel, at;
flat out vec4 shape;
flat out float turn;
flat out int kind, mask;
out vec4 fill, edge, bare;
const float brightest = 8.0;

void main()
{
    gl_Position = position;
    texel = place.xy;
    at = place.zw;
    shape = outline;
    turn = rest.x;
    kind = int(rest.y);
    mask = int(rest.z);
    fill = fillColor * brightest;
    edge = edgeColor * brightest;
    bare = vec4(fill.rgb * fill.a, fill.a);
}
