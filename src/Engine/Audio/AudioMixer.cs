namespace CornerOffice.Engine;

/// <summary>Holds the values of mixer groups that the game sets by name, and the current <see cref="MixerSnapshot"/>.</summary>
public static class AudioMixer
{
    /// <summary>A low-pass cutoff in hertz that lets everything through.</summary>
    public const float FullRange = 22000;

    private const float Silence = -80;

    /// <summary>A group that is in use, and how far the snapshot has changed it.</summary>
    private sealed class Bus(MixerGroup group, int parent)
    {
        public readonly MixerGroup Group = group;
        public readonly int Parent = parent;
        public float Volume;
        public float LowPass = FullRange;
    }

    [PerRun] private static readonly Dictionary<string, float> _parameters = [];
    [PerRun] private static readonly List<Bus> _buses = [];
    [PerRun] private static MixerSnapshot? _snapshot;
    [PerRun] private static float _transitionLeft;

    /// <summary>
    /// Sets the value with this parameter name, in its own unit: decibels for a volume, hertz for a cutoff, and a factor for a pitch.
    /// </summary>
    public static void Set(string parameter, float value) => _parameters[parameter] = value;

    /// <summary>Returns the value that code has set under a name since the program started, or null if there is none.</summary>
    public static float? Get(string parameter) => _parameters.TryGetValue(parameter, out var value) ? value : null;

    internal static void Change(MixerSnapshot snapshot, float seconds) => (_snapshot, _transitionLeft) = (snapshot, seconds);

    /// <summary>
    /// Returns the number of a group's bus. Bus 0 is the master, which all others feed. Parents have lower numbers than their children.
    /// </summary>
    internal static int BusOf(MixerGroup? group)
    {
        if (group is null) return 0;
        for (var i = 0; i < _buses.Count; i++)
            if (_buses[i].Group == group) return i + 1;

        var parent = BusOf(group.parent);
        if (_buses.Count == Mix.BusCount - 1)
        {
            Log.Error($"{group.Name} is heard as its parent: there are more than {Mix.BusCount - 1} mixer groups");
            return parent;
        }
        _buses.Add(new(group, parent));
        return _buses.Count;
    }

    internal static float PitchOf(MixerGroup? group) =>
        group is null ? 1 : ValueOf(group.pitchParameter, group.pitch) * PitchOf(group.parent);

    internal static void Describe(BusState[] states)
    {
        var share = _transitionLeft <= Time.RealDelta ? 1 : Time.RealDelta / _transitionLeft;
        _transitionLeft -= Time.RealDelta;
        for (var i = 0; i < _buses.Count; i++)
        {
            var bus = _buses[i];
            Drift(bus, share);
            var volume = ValueOf(bus.Group.volumeParameter, bus.Group.volume) + bus.Volume;
            states[i + 1] = new BusState
            {
                Gain = volume <= Silence ? 0 : MathF.Pow(10, volume / 20),
                LowPass = Math.Clamp(ValueOf(bus.Group.lowPassParameter, bus.Group.lowPass), 10, bus.LowPass),
                Parent = bus.Parent,
            };
        }
    }

    /// <summary>Moves a bus toward the snapshot's values. The cutoff changes by equal ratios, which sound like equal steps.</summary>
    private static void Drift(Bus bus, float share)
    {
        var change = _snapshot?.ChangeOf(bus.Group);
        bus.Volume = Mathf.Lerp(bus.Volume, change?.volume ?? 0, share);
        bus.LowPass *= MathF.Pow((change?.lowPass ?? FullRange) / bus.LowPass, share);
    }

    private static float ValueOf(string? parameter, float authored) =>
        parameter is not null && _parameters.TryGetValue(parameter, out var value) ? value : authored;
}
