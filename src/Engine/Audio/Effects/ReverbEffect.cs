namespace CornerOffice.Engine;

/// <summary>
/// Rooms with ready-made values for the level, the decay and the delay of a <see cref="ReverbEffect"/>. The other fields of the effect
/// count with every preset.
/// </summary>
public enum ReverbPreset
{
    /// <summary>No ready-made room: all of the effect's own fields count.</summary>
    User,
    Office,
    Washroom,
    Stairwell,
    Hall,
}

/// <summary>
/// Adds the reverberation of a room. Levels are in hundredths of a decibel: 0 is full, -10000 silent. Times are in seconds.
/// </summary>
public sealed class ReverbEffect : AudioEffect
{
    /// <summary>The delays of the first four reflections, in samples.</summary>
    private static readonly int[] _walls = [331, 577, 811, 1087];

    public ReverbPreset preset = ReverbPreset.User;
    public float dryLevel;

    /// <summary>
    /// The level of the sound that enters the room. <see cref="roomHF"/> and <see cref="roomLF"/> change it for the treble and the bass.
    /// </summary>
    public float room;
    public float roomHF;
    public float roomLF;

    /// <summary>
    /// Seconds until the reverberation has faded by 60 dB. For the treble, this time is multiplied by <see cref="decayHFRatio"/>.
    /// </summary>
    public float decayTime = 1;
    public float decayHFRatio = 0.5f;

    public float reflectionsLevel = -10000;
    public float reflectionsDelay;
    public float reverbLevel;
    public float reverbDelay = 0.04f;

    /// <summary>The frequency in hertz at which the treble begins. The bass ends at <see cref="lfReference"/>.</summary>
    public float hfReference = 5000;
    public float lfReference = 250;

    /// <summary>
    /// How smoothly the reverberation begins, in percent. <see cref="density"/> is how dense it then is, also in percent.
    /// </summary>
    public float diffusion = 100;
    public float density = 100;

    private readonly Reverberation _reverberation = new();
    private readonly DelayLine _past = new(Audio.Rate / 2);
    private float _treble;
    private float _bass;

    internal override void Process(Span<float> left, Span<float> right)
    {
        var values = preset == ReverbPreset.User ? new Values(room, decayTime, decayHFRatio, reverbDelay) : ValuesOf(preset);
        var (dry, wet, early) = (Gain(dryLevel), Gain(values.Room + reverbLevel), Gain(values.Room + reflectionsLevel));
        var (treble, bass) = (Gain(roomHF) - 1, Gain(roomLF) - 1);
        var trebleStep = 1 - MathF.Exp(-2 * MathF.PI * hfReference / Audio.Rate);
        var bassStep = 1 - MathF.Exp(-2 * MathF.PI * lfReference / Audio.Rate);
        var reverbFrames = FramesOf(values.Delay);
        var reflectionFrames = FramesOf(reflectionsDelay);
        _reverberation.Tune(values.Decay, values.DecayHF, diffusion / 100, density / 100);

        for (var i = 0; i < left.Length; i++)
        {
            var sound = right.Length > 0 ? 0.5f * (left[i] + right[i]) : left[i];
            _treble += (sound - _treble) * trebleStep;
            _bass += (sound - _bass) * bassStep;
            _past.Write(sound + treble * (sound - _treble) + bass * _bass);

            var (a, b) = _reverberation.Next(_past.Read(reverbFrames));
            var reflections = early > 0 ? early * Reflections(reflectionFrames) : 0;
            if (right.Length > 0)
            {
                left[i] = left[i] * dry + a * wet + reflections;
                right[i] = right[i] * dry + b * wet + reflections;
            }
            else left[i] = left[i] * dry + 0.7f * (a + b) * wet + reflections;
        }
    }

    internal override void Clear()
    {
        _reverberation.Clear();
        _past.Clear();
        _treble = _bass = 0;
    }

    private float Reflections(int delay)
    {
        var sum = 0f;
        foreach (var wall in _walls) sum += 0.4f * _past.Read(delay + wall);
        return sum;
    }

    private static int FramesOf(float seconds) => Math.Clamp((int)(seconds * Audio.Rate), 1, Audio.Rate / 3);

    private static float Gain(float level) => level <= -10000 ? 0 : MathF.Pow(10, level / 2000);

    private readonly record struct Values(float Room, float Decay, float DecayHF, float Delay);

    private static Values ValuesOf(ReverbPreset preset) => preset switch
    {
        ReverbPreset.Washroom => new(-600, 1.1f, 0.9f, 0.006f),
        ReverbPreset.Stairwell => new(-700, 2.4f, 0.6f, 0.02f),
        ReverbPreset.Hall => new(-900, 1.8f, 0.5f, 0.03f),
        _ => new(-1400, 0.5f, 0.5f, 0.01f),
    };
}
