namespace CornerOffice.Sounds;

/// <summary>Measures how loud a sound is to the human ear, in the unit of broadcasting (LUFS).</summary>
internal static class Meter
{
    private const int Window = Audio.Rate * 4 / 10;

    /// <summary>Returns the loudness of the loudest 0.4 seconds. A shorter sound is measured as if silence followed.</summary>
    public static float Loudest(params float[][] channels) => Level(Energies(channels).Max());

    /// <summary>
    /// Returns the loudness of the whole sound without its quiet parts: those below -70, and those more than 10 below the average of the
    /// rest. Returns -99 if all of it is below -70.
    /// </summary>
    public static float Overall(params float[][] channels)
    {
        var audible = Energies(channels).Where(energy => Level(energy) > -70).ToArray();
        if (audible.Length == 0) return -99;
        var threshold = Level(audible.Average()) - 10;
        return Level(audible.Where(energy => Level(energy) > threshold).Average());
    }

    private static float Level(double energy) => (float)(-0.691 + 10 * Math.Log10(energy + 1e-12));

    private static List<double> Energies(float[][] channels)
    {
        var weighted = channels.Select(Weight).ToArray();
        var length = channels[0].Length;
        var energies = new List<double>();
        for (var start = 0; start == 0 || start + Window <= length; start += Window / 4)
        {
            var end = Math.Min(start + Window, length);
            energies.Add(weighted.Sum(channel => SumOfSquares(channel, start, end)) / Window);
        }
        return energies;
    }

    private static double SumOfSquares(double[] samples, int start, int end)
    {
        var sum = 0.0;
        for (var i = start; i < end; i++) sum += samples[i] * samples[i];
        return sum;
    }

    /// <summary>
    /// Returns the samples as the ear hears them, which is better at treble than at bass. The filters are a shelf and a high-pass, for 48
    /// kHz.
    /// </summary>
    private static double[] Weight(float[] samples)
    {
        var shelved = Pass(Array.ConvertAll(samples, sample => (double)sample), 1.53512485958697, -2.69169618940638, 1.19839281085285,
            -1.69065929318241, 0.73248077421585);
        return Pass(shelved, 1, -2, 1, -1.99004745483398, 0.99007225036621);
    }

    private static double[] Pass(double[] input, double b0, double b1, double b2, double a1, double a2)
    {
        var output = new double[input.Length];
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (var i = 0; i < input.Length; i++)
        {
            var x = input[i];
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            output[i] = y;
        }
        return output;
    }
}
