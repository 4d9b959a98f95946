// The plain picture has no depths, but the coarser scene has from which it was enlarged.
uniform sampler2D depths;
uniform vec2 pictureSize;

// 1 before everything in the scene, else 0. Letters must not sink into the wall on which they stand.
float beforeScene()
{
    float own = gl_FragCoord.z - 2.0 * fwidth(gl_FragCoord.z) - 0.000001;
    return step(own, texture(depths, gl_FragCoord.xy / pictureSize).r);
}
