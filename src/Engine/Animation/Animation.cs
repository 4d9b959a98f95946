namespace CornerOffice.Engine;

/// <summary>Plays one clip at a time on the objects below it: a slide, a flash, a flapping bird.</summary>
public sealed class Animation : Behaviour
{
    [Authored] private AnimationClip? _clip;

    /// <summary>What <see cref="Play()"/> plays.</summary>
    public AnimationClip? Clip { get => _clip; set => _clip = value; }

    public bool IsPlaying => throw new NotImplementedException();

    public void Play() => throw new NotImplementedException();

    /// <summary>Stops the present clip and plays another by name.</summary>
    public void Play(string clip) => throw new NotImplementedException();

    public void CrossFade(string clip, float seconds = 0.3f) => throw new NotImplementedException();

    /// <summary>Goes back to the start of the clip, playing or not.</summary>
    public void Rewind() => throw new NotImplementedException();

    public void Stop() => throw new NotImplementedException();
}
