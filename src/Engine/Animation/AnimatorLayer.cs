namespace CornerOffice.Engine;

/// <summary>A layer of an animator. It plays one clip, or two while it blends from one to the other.</summary>
internal sealed class AnimatorLayer
{
    private static readonly List<Call> _passed = [];

    private Playback _current;
    private Playback _next;
    private float _blend;
    private float _blendSeconds;
    private int _plays;

    public float Weight = 1;

    public bool IsBlending => _next.Clip is not null;
    public AnimatorState Current => _current.State;
    public AnimatorState Next => _next.State;
    public AnimationClip? Clip => IsBlending ? _next.Clip : _current.Clip;
    public bool HasEnded => (IsBlending ? _next : _current).HasEnded;

    public void Play(AnimationClip clip, float normalizedTime = 0)
    {
        Stop();
        _current = new(clip, normalizedTime);
    }

    public void CrossFade(AnimationClip clip, float seconds)
    {
        if (_current.Clip is null || seconds <= 0)
        {
            Play(clip);
            return;
        }
        if (IsBlending && _blend > 0.5f) _current = _next;
        _next = new(clip, 0);
        (_blend, _blendSeconds) = (0, seconds);
        _plays++;
    }

    public void Stop()
    {
        _current = _next = default;
        _plays++;
    }

    /// <summary>Moves the current clip on by a fraction of its length.</summary>
    public void Shift(float normalizedTime) => _current.Shift(normalizedTime);

    /// <summary>
    /// Moves the layer on, and makes the <see cref="Call"/>s of its clip whose time has come. A clip that is blending out makes no more
    /// calls.
    /// </summary>
    public void Advance(float seconds, GameObject listener)
    {
        _passed.Clear();
        _current.Advance(seconds, IsBlending ? null : _passed);
        if (IsBlending) Blend(seconds);
        if (_passed.Count > 0) MakeCalls(listener);
    }

    /// <summary>Blends the layer's own state of a bone over the state that the layers below have given it.</summary>
    public void Apply(int bone, ref BoneState state)
    {
        if (Weight <= 0) return;
        var below = state;
        Apply(_current, bone, ref state);
        if (!IsBlending) return;

        Apply(_next, bone, ref below);
        state = BoneState.Blend(state, below, _blend);
    }

    private void Apply(in Playback playback, int bone, ref BoneState state)
    {
        if (playback.Clip?.TrackOf(bone) is not { } track) return;
        var own = track.At(playback.Time);
        state = Weight >= 1 ? own : BoneState.Blend(state, own, Weight);
    }

    private void Blend(float seconds)
    {
        _next.Advance(seconds, _passed);
        _blend += seconds / _blendSeconds;
        if (_blend >= 1) (_current, _next) = (_next, default);
    }

    /// <summary>Makes the calls. If one of them plays another clip, the old clip's remaining calls are dropped.</summary>
    private void MakeCalls(GameObject listener)
    {
        var plays = _plays;
        foreach (var call in _passed)
        {
            if (_plays != plays || listener == null) return;
            call.Invoke(listener);
        }
    }
}
