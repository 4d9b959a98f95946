using System.Diagnostics;
using System.Text;

namespace CornerOffice.Sounds;

/// <summary>
/// Writes finished sounds to files: as <c>.wav</c>, which keeps the first milliseconds of a sound sharp, or as <c>.ogg</c>, which keeps
/// the project small.
/// </summary>
internal static class SoundWriter
{
    private const float LongestWaveSeconds = 0.6f;

    /// <summary>Writes an effect: a short or sharp one as <c>.wav</c>, any other as <c>.ogg</c>.</summary>
    public static void WriteEffect(string folder, string name, float[] samples, bool isSharp) =>
        Write($"assets/sounds/{folder}", name, isSharp || samples.Length <= LongestWaveSeconds * Audio.Rate ? null : 3, samples);

    public static void WriteMusic(string name, float[][] channels, int quality) => Write("assets/music", name, quality, channels);

    /// <summary>Replaces the file of this name. If the quality is null, the file is not compressed.</summary>
    private static void Write(string folder, string name, int? quality, params float[][] channels)
    {
        Directory.CreateDirectory(folder);
        var wave = Path.Combine(folder, name + ".wav");
        var vorbis = Path.Combine(folder, name + ".ogg");
        File.WriteAllBytes(wave, Wave(channels));
        File.Delete(vorbis);
        if (quality is null) return;

        // With a fixed serial number, the same sound always gives the same file.
        using var encoder = Process.Start("oggenc", ["--quiet", "--serial", "1", "--quality", $"{quality}", "--output", vorbis, wave]);
        encoder.WaitForExit();
        if (encoder.ExitCode != 0) throw new InvalidOperationException($"oggenc refused {name}");
        File.Delete(wave);
    }

    private static byte[] Wave(float[][] channels)
    {
        var size = channels.Length * channels[0].Length * sizeof(short);
        using var bytes = new MemoryStream(44 + size);
        using var writer = new BinaryWriter(bytes, Encoding.ASCII);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels.Length);
        writer.Write(Audio.Rate);
        writer.Write(Audio.Rate * channels.Length * sizeof(short));
        writer.Write((short)(channels.Length * sizeof(short)));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        for (var i = 0; i < channels[0].Length; i++)
            foreach (var channel in channels) writer.Write((short)MathF.Round(Math.Clamp(channel[i], -1, 1) * short.MaxValue));
        return bytes.ToArray();
    }
}
