#version 330 core
// Lit like everything else, and by the light that each floor keeps for its posters.
#define POSTER
#include "lit.glsl"
