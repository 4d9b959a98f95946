// What every shader knows about this frame. Only vec4 and mat4, so that it lies in memory as the game writes it.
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
    vec4 lightCount;
    vec4 lightPlace[16];    // w: range
    vec4 lightColor[16];
    vec4 lightCone[16];     // direction; w: cosine of half the opening, -2 for light that goes all ways
};

vec3 linear(vec3 color) { return pow(max(color, vec3(0)), vec3(2.2)); }
