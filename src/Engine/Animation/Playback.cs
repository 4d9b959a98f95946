namespace CornerOffice.Engine;

/// <summary>A clip that is playing, and the time that it has reached.</summary>
internal struct Playback(AnimationClip clip, float normalizedTime)
{
    // The first step begins this many seconds early, so that calls at the very start of a clip are made too.
    private const float Instant = 0.0001f;

    private float _time = normalizedTime * clip.Length;
    private bool _isFresh = true;

    public AnimationClip? Clip { get; } = clip;

    public readonly bool HasEnded => Clip is { Loops: false } && _time >= Clip.Length;

    /// <summary>The number of rounds played. A clip that does not loop ends at 1.</summary>
    public readonly float NormalizedTime => Clip is null ? 0 : _time / Clip.Length;

    public readonly AnimatorState State =>
        Clip is null ? default : new(Animator.StringToHash(Clip.Name), NormalizedTime, Clip.Length, Clip.Loops);

    /// <summary>The time within the current round, in seconds.</summary>
    public readonly float Time => Clip is { Loops: true } ? Mathf.Repeat(_time, Clip.Length) : _time;

    public void Shift(float normalizedTime) => _time += normalizedTime * Clip!.Length;

    /// <summary>Moves the clip on. If a list is given, the calls that the clip reaches are added to it.</summary>
    public void Advance(float seconds, List<Call>? passed)
    {
        if (Clip is null) return;
        var from = _isFresh ? Time - Instant : Time;
        var to = Time + seconds;
        _isFresh = false;
        _time += seconds;
        if (!Clip.Loops) _time = MathF.Min(_time, Clip.Length);
        if (passed is null || Clip.Calls.IsEmpty) return;

        for (; Clip.Loops && to >= Clip.Length; to -= Clip.Length)
        {
            Collect(from, Clip.Length, passed);
            from = -1;
        }
        Collect(from, to, passed);
    }

    private readonly void Collect(float after, float until, List<Call> passed)
    {
        foreach (var (time, call) in Clip!.Calls)
            if (time > after && time <= until) passed.Add(call);
    }
}
