namespace CornerOffice.Sound;

/// <summary>
/// Several sounds that behave as one. Changes apply to all of them, and when the whole sound ends, all return to the pool.
/// </summary>
public abstract class MultiSoundInstance : SoundInstance
{
    private readonly List<SoundInstance> _childSounds = [];

    public void RegisterChildSound(SoundInstance sound) => _childSounds.Add(sound);
    public void DeregisterChildSound(SoundInstance sound) => _childSounds.Remove(sound);

    public override void AddFilter(SoundBankFilter filter)
    {
        base.AddFilter(filter);
        foreach (var child in _childSounds) child.AddFilter(filter);
    }

    public override void Rewind()
    {
        base.Rewind();
        foreach (var child in _childSounds) child.Rewind();
    }

    public override SoundInstance SetPersistant(bool isPersistant)
    {
        foreach (var child in _childSounds) child.SetPersistant(isPersistant);
        return base.SetPersistant(isPersistant);
    }

    public override SoundInstance SetMixerGroup(MixerGroup? group)
    {
        foreach (var child in _childSounds) child.SetMixerGroup(group);
        return base.SetMixerGroup(group);
    }

    public override SoundInstance SetDelay(float seconds)
    {
        foreach (var child in _childSounds) child.SetDelay(seconds);
        return base.SetDelay(seconds);
    }

    public override void Pause()
    {
        foreach (var child in _childSounds) child.Pause();
        _state = State.Paused;
    }

    public override void Resume()
    {
        foreach (var child in _childSounds) child.Resume();
        _state = State.Playing;
    }

    public override SoundInstance? StopAndDestroy()
    {
        foreach (var child in _childSounds) child.StopAndDestroy();
        return base.StopAndDestroy();
    }

    public override void Reset()
    {
        base.Reset();
        _childSounds.Clear();
    }

    /// <summary>
    /// Takes a sound from the pool, and adds it to this one. It stays until the whole sound ends. Returns null if there is nothing to
    /// play.
    /// </summary>
    private protected SoundInstance? AddChild(ClipOrBank content, FloatRange rolloffDistance, bool isLooping, float delay)
    {
        var child = content.Fetch(_soundPool!);
        if (child == null) return null;
        if (child is EffectSoundInstance effect)
        {
            effect.SetLooping(isLooping);
            if (content.IsClip) effect.SetRolloffDistance(rolloffDistance.Min, rolloffDistance.Max);
        }
        child.SetDelay(delay);
        child.SetAutoDestroy(false);
        RegisterChildSound(child);
        return child;
    }

    /// <summary>
    /// Starts a child sound if it isn't playing, and passes on the volume and pitch of the whole sound. Call this in every frame.
    /// </summary>
    private protected void Sustain(SoundInstance child, float volume = 1)
    {
        if (!child.IsPlaying) child.Play(_place);
        PassOnMultipliers(child, volume);
    }

    private protected void PassOnMultipliers(SoundInstance child, float volume = 1) =>
        child.SetParentMultipliers(_parentVolumeMultiplier * _volumeMultiplier * volume, _parentPitchMultiplier * _pitchMultiplier);
}
