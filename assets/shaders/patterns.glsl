// Patterns that give a plain solid the detail of many. They are as large in the world whatever the solid's size.

float hash(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

// 1 on a line of the grid, 0 between, soft when it is far away.
float gridLine(vec2 at, float width)
{
    vec2 blur = fwidth(at) + 0.0001;
    vec2 toLine = abs(fract(at - 0.5) - 0.5);
    vec2 line = 1.0 - smoothstep(vec2(width) - blur, vec2(width) + blur, toLine);
    line *= clamp(width * 2.0 / blur, 0.0, 1.0);
    return max(line.x, line.y);
}

// The place on the face that is looked at: along it, and up it.
vec2 onFace(vec3 inside, vec3 side)
{
    vec3 axis = abs(side);
    if (axis.y > axis.x && axis.y > axis.z) return inside.xz;
    return axis.x > axis.z ? inside.zy : inside.xy;
}

void tiles(vec2 at, inout vec3 color)
{
    vec2 cell = floor(at);
    color *= 0.93 + 0.14 * hash(cell);
    color *= 1.0 - 0.45 * gridLine(at, 0.012);
}

void planks(vec2 at, inout vec3 color)
{
    float row = floor(at.y * 6.0);
    vec2 board = vec2(at.x * 0.5 + hash(vec2(row, 3)) * 7.0, at.y * 6.0);
    color *= 0.88 + 0.24 * hash(floor(board));
    color *= 1.0 - 0.35 * gridLine(board, 0.02);
}

void decorate(int pattern, vec3 inside, vec3 side, vec3 halfSize, inout vec3 color, inout vec3 glow)
{
    if (pattern == 0) return;
    vec2 at = onFace(inside, side);
    if (pattern == 1) tiles(at, color);
    else if (pattern == 2) planks(at, color);
}
