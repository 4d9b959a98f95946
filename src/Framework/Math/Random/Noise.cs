namespace CornerOffice.Framework;

/// <summary>Gradient noise: random values that change smoothly.</summary>
public static partial class Noise
{
    /// <summary>The difference between the seeds of x and y in a random vector, so that the two change independently.</summary>
    public const float Y_SEED_MODIFIER = 463;

    /// <summary>The difference between the seeds of x and z in a random vector.</summary>
    public const float Z_SEED_MODIFIER = 8363;

    /// <summary>Ken Perlin's reference permutation. Its first entry is repeated at the end.</summary>
    private static ReadOnlySpan<byte> Perm =>
    [
        151, 160, 137, 91, 90, 15, 131, 13, 201, 95, 96, 53, 194, 233, 7, 225, 140, 36, 103, 30, 69, 142, 8, 99, 37, 240, 21, 10, 23,
        190, 6, 148, 247, 120, 234, 75, 0, 26, 197, 62, 94, 252, 219, 203, 117, 35, 11, 32, 57, 177, 33, 88, 237, 149, 56, 87, 174, 20,
        125, 136, 171, 168, 68, 175, 74, 165, 71, 134, 139, 48, 27, 166, 77, 146, 158, 231, 83, 111, 229, 122, 60, 211, 133, 230, 220,
        105, 92, 41, 55, 46, 245, 40, 244, 102, 143, 54, 65, 25, 63, 161, 1, 216, 80, 73, 209, 76, 132, 187, 208, 89, 18, 169, 200, 196,
        135, 130, 116, 188, 159, 86, 164, 100, 109, 198, 173, 186, 3, 64, 52, 217, 226, 250, 124, 123, 5, 202, 38, 147, 118, 126, 255,
        82, 85, 212, 207, 206, 59, 227, 47, 16, 58, 17, 182, 189, 28, 42, 223, 183, 170, 213, 119, 248, 152, 2, 44, 154, 163, 70, 221,
        153, 101, 155, 167, 43, 172, 9, 129, 22, 39, 253, 19, 98, 108, 110, 79, 113, 224, 232, 178, 185, 112, 104, 218, 246, 97, 228,
        251, 34, 242, 193, 238, 210, 144, 12, 191, 179, 162, 241, 81, 51, 145, 235, 249, 14, 239, 107, 49, 192, 214, 31, 181, 199, 106,
        157, 184, 84, 204, 176, 115, 121, 50, 45, 127, 4, 150, 254, 138, 236, 205, 93, 222, 114, 67, 29, 24, 72, 243, 141, 128, 195, 78,
        66, 215, 61, 156, 180, 151,
    ];

    /// <summary>Returns noise from -1 to 1. It is 0 at every multiple of 0.5.</summary>
    public static float GetPerlin(float x)
    {
        var cell = Split(x, out var f);
        var (g0, g1) = (Grad(Perm[cell], f), Grad(Perm[cell + 1], f - 1));
        return (g0 + Fade(f) * (g1 - g0)) * 2;
    }

    public static float GetPerlin(float x, float y)
    {
        var (cellX, cellY) = (Split(x, out var fx), Split(y, out var fy));
        var a = Perm[cellX] + cellY & 255;
        var b = Perm[cellX + 1] + cellY & 255;
        var u = Fade(fx);
        return Lerp(Fade(fy),
            Lerp(u, Grad(Perm[a], fx, fy), Grad(Perm[b], fx - 1, fy)),
            Lerp(u, Grad(Perm[a + 1], fx, fy - 1), Grad(Perm[b + 1], fx - 1, fy - 1)));
    }

    public static float GetPerlin(float x, float y, float z)
    {
        var (cellX, cellY, cellZ) = (Split(x, out var fx), Split(y, out var fy), Split(z, out var fz));
        var a = Perm[cellX] + cellY & 255;
        var b = Perm[cellX + 1] + cellY & 255;
        var (aa, ab) = (Perm[a] + cellZ & 255, Perm[a + 1] + cellZ & 255);
        var (ba, bb) = (Perm[b] + cellZ & 255, Perm[b + 1] + cellZ & 255);
        var (u, v) = (Fade(fx), Fade(fy));
        return Lerp(Fade(fz),
            Lerp(v,
                Lerp(u, Grad(Perm[aa], fx, fy, fz), Grad(Perm[ba], fx - 1, fy, fz)),
                Lerp(u, Grad(Perm[ab], fx, fy - 1, fz), Grad(Perm[bb], fx - 1, fy - 1, fz))),
            Lerp(v,
                Lerp(u, Grad(Perm[aa + 1], fx, fy, fz - 1), Grad(Perm[ba + 1], fx - 1, fy, fz - 1)),
                Lerp(u, Grad(Perm[ab + 1], fx, fy - 1, fz - 1), Grad(Perm[bb + 1], fx - 1, fy - 1, fz - 1))));
    }

    public static float GetPerlin(Vector2 coord) => GetPerlin(coord.X, coord.Y);
    public static float GetPerlin(Vector3 coord) => GetPerlin(coord.X, coord.Y, coord.Z);

    /// <summary>Returns noise from 0 to 1. It is 0.5 at every multiple of 0.5.</summary>
    public static float GetNormalizedPerlin(float x) => NormalizeOutput(GetPerlin(x));

    public static float GetNormalizedPerlin(float x, float y) => NormalizeOutput(GetPerlin(x, y));
    public static float GetNormalizedPerlin(float x, float y, float z) => NormalizeOutput(GetPerlin(x, y, z));
    public static float GetNormalizedPerlin(Vector2 coord) => NormalizeOutput(GetPerlin(coord));
    public static float GetNormalizedPerlin(Vector3 coord) => NormalizeOutput(GetPerlin(coord));

    /// <summary>
    /// Returns the sum of several layers of noise. Each layer is finer and weaker than the one before. <paramref name="octave"/> is the
    /// number of layers.
    /// </summary>
    public static float GetFractalBrownianMotion(float x, int octave)
    {
        var sum = 0f;
        var weight = 0.5f;
        for (; octave > 0; octave--, x *= 2, weight /= 2) sum += weight * GetPerlin(x);
        return sum;
    }

    /// <inheritdoc cref="GetFractalBrownianMotion(float, int)"/>
    public static float GetFractalBrownianMotion(Vector2 coord, int octave)
    {
        var sum = 0f;
        var weight = 0.5f;
        for (; octave > 0; octave--, coord *= 2, weight /= 2) sum += weight * GetPerlin(coord);
        return sum;
    }

    /// <inheritdoc cref="GetFractalBrownianMotion(float, int)"/>
    public static float GetFractalBrownianMotion(Vector3 coord, int octave)
    {
        var sum = 0f;
        var weight = 0.5f;
        for (; octave > 0; octave--, coord *= 2, weight /= 2) sum += weight * GetPerlin(coord);
        return sum;
    }

    public static float GetFractalBrownianMotion(float x, float y, int octave) => GetFractalBrownianMotion(new Vector2(x, y), octave);
    public static float GetFractalBrownianMotion(float x, float y, float z, int octave) =>
        GetFractalBrownianMotion(new Vector3(x, y, z), octave);

    public static float NormalizeInput(float f) => (f - 0.5f) * 2;
    public static float NormalizeOutput(float f) => (f + 1) * 0.5f;
    public static float Fade(float t) => t * t * t * ((t * 6 - 15) * t + 10);
    public static float Lerp(float t, float a, float b) => (b - a) * t + a;

    public static float Grad(int hash, float x) => (hash & 1) != 0 ? -x : x;
    public static float Grad(int hash, float x, float y) => Grad(hash, x) + Grad(hash >> 1, y);

    public static float Grad(int hash, float x, float y, float z)
    {
        var h = hash & 15;
        var u = h < 8 ? x : y;
        var v = h is 12 or 14 ? x : z;
        if (h < 4) v = y;
        return Grad(h, u, v);
    }

    /// <summary>
    /// Returns the cell of the noise that contains a coordinate, from 0 to 255, and gets the position within the cell, from 0 to 1. A
    /// cell is 0.5 wide.
    /// </summary>
    private static int Split(float coordinate, out float fraction)
    {
        coordinate = NormalizeInput(coordinate);
        var floor = MathF.Floor(coordinate);
        fraction = coordinate - floor;
        return (int)floor & 255;
    }
}
