using System.Numerics;

namespace CornerOffice.Sounds;

/// <summary>Measures how the energy of a sound is spread between bass and treble.</summary>
internal static class Spectrum
{
    private const int Length = 4096;

    /// <summary>
    /// Returns the percentages of the energy below the first limit, between each two limits, and above the last one. The limits are in
    /// hertz.
    /// </summary>
    public static int[] Shares(float[] samples, params float[] limits)
    {
        var energies = Energies(samples);
        var total = energies.Sum();
        return limits.Append(Audio.Rate / 2f)
            .Select((limit, i) => (int)Math.Round(100 * Between(energies, i == 0 ? 0 : limits[i - 1], limit) / total)).ToArray();
    }

    /// <summary>
    /// Returns the spectral centroid, in hertz: the average frequency, weighted by energy. It is higher for brighter sounds.
    /// </summary>
    public static float Centre(float[] samples)
    {
        var energies = Energies(samples);
        return (float)(energies.Select((energy, i) => energy * HertzOf(i)).Sum() / energies.Sum());
    }

    private static double HertzOf(int bin) => bin * (double)Audio.Rate / Length;

    private static double Between(double[] energies, float low, float high) =>
        energies.Where((_, i) => HertzOf(i) >= low && HertzOf(i) < high).Sum();

    /// <summary>Returns the energy at each frequency, added up over blocks of the sound that overlap by half.</summary>
    private static double[] Energies(float[] samples)
    {
        var energies = new double[Length / 2];
        var values = new Complex[Length];
        for (var start = -Length / 2; start < samples.Length; start += Length / 2)
        {
            for (var i = 0; i < Length; i++)
            {
                var at = start + i;
                values[i] = at >= 0 && at < samples.Length ? samples[at] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Length)) : 0;
            }
            Transform(values);
            for (var i = 0; i < energies.Length; i++) energies[i] += values[i].Magnitude * values[i].Magnitude;
        }
        return energies;
    }

    /// <summary>Transforms samples into frequencies, in place.</summary>
    private static void Transform(Complex[] values)
    {
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
        }
        for (var length = 2; length <= values.Length; length *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / length);
            for (var start = 0; start < values.Length; start += length)
            {
                Complex factor = 1;
                for (var i = start; i < start + length / 2; i++, factor *= turn)
                {
                    var odd = values[i + length / 2] * factor;
                    (values[i], values[i + length / 2]) = (values[i] + odd, values[i] - odd);
                }
            }
        }
    }
}
