#version 330 core
#define SHADOW
#include "solid.glsl"
