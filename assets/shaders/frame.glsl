// What every shader knows about this frame. Only rows of four, so that it lies in memory as the game writes it.
layout(std140) uniform Frame
{
    mat4 viewProjection;
    mat4 shadowProjection;
    vec4 eye;               // w: seconds since the start
    vec4 sunDirection;      // the way its light goes; w: 1 when it casts shadows
    vec4 sunColor;
    vec4 ambient;
    vec4 fogColor;          // w: 1 when there is fog
    vec4 fogRange;          // where it begins, where it hides everything
    vec4 levelColor;
    vec4 depthColor;        // the floor's own haze, thicker toward the back wall
    vec4 depthRange;        // where it begins, over how much depth it thickens, how thick it gets
    vec4 upwardColor;
    vec4 posterColor;
    vec4 lightCount;        // those that shine everywhere
    vec4 lightGrid;         // its corner, the size of a cell, 1 when it lies flat
    vec4 skyDirection[4];
    vec4 skyColor[4];
    vec4 lightPlace[64];    // w: range
    vec4 lightColor[64];
    vec4 lightCone[64];     // direction; w: cosine of half the opening, -2 for light that goes all ways
    uvec4 lightCells[192];  // the numbers of the lights that reach a cell, one byte each
};

vec3 linear(vec3 color) { return pow(max(color, vec3(0)), vec3(2.2)); }

// The same for colours up to 1, within a hundredth, and cheap enough for every pixel.
vec3 quickLinear(vec3 color) { return color * color * (0.76 + 0.24 * color); }
