namespace CornerOffice.Engine;

/// <summary>Plays one clip at a time on the children of its object, for example a slide, a flash or a flapping bird.</summary>
public sealed class Animation : Behaviour
{
    [Authored] private AnimationClip? _clip;
    [Authored] private bool _playAutomatically = true;

    private AnimatorLayers? _layers;

    /// <summary>The clip that <see cref="Play()"/> plays.</summary>
    public AnimationClip? Clip { get => _clip; set => _clip = value; }

    /// <summary>Whether the clip goes on while the game's time stands still.</summary>
    public bool UsesRealTime { get; set; }

    public bool IsPlaying => Layers[0].Clip is not null && !Layers[0].HasEnded;

    private AnimatorLayers Layers => _layers ??= new(GameObject);

    protected override void OnCreate()
    {
        if (!_playAutomatically) return;
        Play();
        // An object that is made in the middle of a frame must show the clip's first pose before the clip moves on.
        Layers.Pose();
    }

    internal override void OnAnimate() => Layers.Advance(UsesRealTime ? Time.RealDelta : Time.Delta);

    public void Play()
    {
        if (_clip != null) Layers.Play(_clip);
    }

    /// <summary>Stops the current clip and plays another by name.</summary>
    public void Play(string clip)
    {
        if (Assets.Find<AnimationClip>(clip) is { } found) Layers.Play(found);
    }

    public void CrossFade(string clip, float seconds = 0.3f)
    {
        if (Assets.Find<AnimationClip>(clip) is { } found) Layers.CrossFade(found, seconds);
    }

    /// <summary>Moves the current clip back to its start.</summary>
    public void Rewind()
    {
        if (Layers[0].Clip is { } clip) Layers[0].Play(clip);
    }

    /// <summary>Ends the clip. In the next frame, the objects that it moved return to where they were before.</summary>
    public void Stop() => Layers[0].Stop();
}
