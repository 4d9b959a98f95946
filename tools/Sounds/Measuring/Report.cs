namespace CornerOffice.Sounds;

/// <summary>Describes a sound file in one line of numbers, for those who cannot listen to it.</summary>
internal static class Report
{
    /// <summary>
    /// The titles of the columns. Peak is in decibels, loudest and overall are in LUFS. Centre is the average frequency in hertz. The next
    /// four are the percentages of the energy below 200 Hz, up to 2 kHz, up to 8 kHz, and above.
    /// </summary>
    public const string Header = "name                     seconds  peak  loudest  overall  centre   <200   -2k   -8k   >8k  notes";

    public static string Of(string path)
    {
        var clip = AudioClip.Open(path);
        clip.PrepareNow();
        var channels = Enumerable.Range(0, clip.Channels).Select(channel => ChannelOf(clip, channel)).ToArray();
        var middle = channels[0].Select((_, i) => channels.Average(channel => channel[i])).ToArray();
        var peak = channels.Max(channel => channel.Max(MathF.Abs));
        var shares = Spectrum.Shares(middle, 200, 2000, 8000);
        var level = FormattableString.Invariant($"{Decibels(peak),5:0.0} {Meter.Loudest(channels),8:0.0} {Meter.Overall(channels),8:0.0}");
        var colour = FormattableString.Invariant($"{Spectrum.Centre(middle),7:0} {string.Concat(shares.Select(share => $"{share,6}"))}");
        var faults = string.Join(", ", Faults(middle, peak));
        return FormattableString.Invariant($"{clip.Name,-24} {clip.Length,7:0.00} {level} {colour}  {faults}");
    }

    private static IEnumerable<string> Faults(float[] samples, float peak)
    {
        if (peak > 0.98f) yield return "TOO LOUD";
        if (peak < 0.02f) yield return "TOO SOFT";
        if (samples.Any(float.IsNaN)) yield return "BROKEN";
        if (MathF.Abs(samples.Average()) > 0.01f) yield return "OFF CENTRE";
        // Where a loop begins again, the step between two samples must not be larger than elsewhere.
        var largestStep = samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(a - b)).Max();
        if (MathF.Abs(samples[0] - samples[^1]) > 1.1f * largestStep) yield return "SEAM";
    }

    private static float[] ChannelOf(AudioClip clip, int channel)
    {
        var samples = new short[clip.FrameCount * clip.Channels];
        clip.Samples!.CopyTo(samples, from: 0, loop: false);
        return Enumerable.Range(0, clip.FrameCount).Select(frame => samples[frame * clip.Channels + channel] / 32768f).ToArray();
    }

    private static float Decibels(float strength) => 20 * MathF.Log10(strength + 1e-9f);
}
