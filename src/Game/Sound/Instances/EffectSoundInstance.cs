namespace CornerOffice.Sound;

/// <summary>A sound that plays one clip.</summary>
public class EffectSoundInstance : SoundInstance
{
    private AudioSource _audioSource = null!;
    private float _baseVolume;
    private float _basePitch;
    private bool _hasStartedPlaying;

    public AudioSource AudioSource => _audioSource;
    public AudioClip? Clip => _audioSource.Clip;
    public bool IsLooping => _audioSource.Loop;
    public FloatRange RolloffDistance => new(_audioSource.MinDistance, _audioSource.MaxDistance);
    public float BaseVolume { get => _baseVolume; set => SetBaseVolume(value); }
    public float BasePitch { get => _basePitch; set => SetBasePitch(value); }

    /// <summary>The position in the sound in real seconds. A higher pitch makes the sound shorter.</summary>
    public float Time { get => _audioSource.Time / _audioSource.Pitch; set => SetTime(value, true); }

    public float Length { get => Clip == null ? 0 : Clip.Length / _audioSource.Pitch; set => SetLength(value); }

    /// <summary>The fraction of the clip that has been played, from 0 to 1.</summary>
    public float NormalizedTime { get => Clip == null ? 0 : Time / Length; set => SetNormalizedTime(value, true); }

    public float TimeRemaining { get => Length - Time; set => SetTimeRemaining(value, true); }

    public EffectSoundInstance SetClip(AudioClip? clip)
    {
        _audioSource.Clip = clip;
        return this;
    }

    public EffectSoundInstance SetLooping(bool isLooping)
    {
        _audioSource.Loop = isLooping;
        return this;
    }

    /// <summary>Sets the distance up to which the sound has its full volume, and the distance beyond which it can't be heard.</summary>
    public EffectSoundInstance SetRolloffDistance(float min, float max)
    {
        _audioSource.MinDistance = MathF.Max(0, min);
        _audioSource.MaxDistance = MathF.Max(0, max);
        return this;
    }

    public EffectSoundInstance SetBaseVolume(float volume)
    {
        _baseVolume = Mathf.Clamp01(volume);
        ApplyVolume();
        return this;
    }

    public EffectSoundInstance SetBasePitch(float pitch)
    {
        _basePitch = pitch;
        ApplyPitch();
        return this;
    }

    /// <summary>
    /// Moves to a position in the sound. The time is in real seconds if <paramref name="adjustByPitch"/> is true. If not, it is in
    /// seconds of the clip at its normal pitch.
    /// </summary>
    public void SetTime(float time, bool adjustByPitch) =>
        _audioSource.Time = MathF.Max(0, time) * (adjustByPitch ? _audioSource.Pitch : 1);

    public void SetTimeRemaining(float time, bool adjustByPitch) => SetTime(Length - time, adjustByPitch);

    public void SetNormalizedTime(float time, bool adjustByPitch)
    {
        if (Clip != null) SetTime(Mathf.Clamp01(time) * Clip.Length, adjustByPitch);
    }

    /// <summary>Changes the pitch so that the clip lasts a number of seconds.</summary>
    public void SetLength(float length)
    {
        if (Clip != null) SetBasePitch(Clip.Length / length);
    }

    public override EffectSoundInstance SetVolumeMultiplier(float multiplier)
    {
        base.SetVolumeMultiplier(multiplier);
        ApplyVolume();
        return this;
    }

    public override EffectSoundInstance SetPitchMultiplier(float multiplier)
    {
        base.SetPitchMultiplier(multiplier);
        ApplyPitch();
        return this;
    }

    public override EffectSoundInstance SetMixerGroup(MixerGroup? group)
    {
        base.SetMixerGroup(group);
        _audioSource.Output = group;
        return this;
    }

    /// <summary>Returns the volume with all factors and filters applied.</summary>
    public float GetCurrentVolume()
    {
        var volume = _baseVolume * _volumeMultiplier * _parentVolumeMultiplier;
        if (Clip != null)
            foreach (var filter in _filters) volume *= filter.GetVolumeMultiplier(Time, Length);
        return Mathf.Clamp01(volume);
    }

    public float GetCurrentPitch()
    {
        var pitch = _basePitch * _pitchMultiplier * _parentPitchMultiplier;
        if (Clip != null)
            foreach (var filter in _filters) pitch *= filter.GetPitchMultiplier(Time, Length);
        return pitch;
    }

    public override void UpdateSound(float delta)
    {
        base.UpdateSound(delta);
        foreach (var filter in _filters) filter.Update(this);
        if (!IsPlaying) return;

        if (_delayTimer <= 0 && !_hasStartedPlaying && Clip != null) StartVoice();
        if (_delayTimer > 0) _delayTimer -= delta;
        ApplyPitch();
        ApplyVolume();
        if (Clip == null || _hasStartedPlaying && !_audioSource.IsPlaying && !IsLooping) Finish();
    }

    public override void Pause()
    {
        if (!IsPlaying) return;
        _hasStartedPlaying = false;
        _audioSource.Pause();
        _state = State.Paused;
    }

    public override void Resume()
    {
        if (IsPaused) _state = State.Playing;
    }

    public override void Rewind()
    {
        base.Rewind();
        _audioSource.Stop();
        _hasStartedPlaying = false;
    }

    public override EffectSoundInstance? StopAndDestroy()
    {
        _audioSource.Stop();
        base.StopAndDestroy();
        return null;
    }

    public override void AddFilter(SoundBankFilter filter)
    {
        base.AddFilter(filter);
        if (filter.IsEnabled) filter.OnAdded(this);
    }

    public override void RemoveFilters()
    {
        foreach (var filter in _filters) filter.OnRemoved(this);
        base.RemoveFilters();
    }

    public override string GetStatusString() => Clip == null ? "No clip" : $"{Clip.Name} ({StatusDetails})";

    private protected virtual string StatusDetails => FormattableString.Invariant($"Volume: {_baseVolume:0.00}, Pitch: {_basePitch:0.00}");

    public override void Reset()
    {
        base.Reset();
        if (!TryGetComponent(out _audioSource)) _audioSource = GameObject.AddComponent<AudioSource>();
        _hasStartedPlaying = false;
        _baseVolume = 0.5f;
        _basePitch = 1;
        _audioSource.Stop();
        _audioSource.Clip = null;
        _audioSource.PlayOnEnable = false;
        _audioSource.Output = null;
        _audioSource.Volume = 0.5f;
        _audioSource.Pitch = 1;
        _audioSource.Loop = false;
        _audioSource.Mute = false;
        _audioSource.SpatialBlend = 1;
        _audioSource.StereoPan = 0;
        _audioSource.Spread = 0;
        _audioSource.DopplerLevel = 1;
        _audioSource.MinDistance = 1;
        _audioSource.MaxDistance = 500;
        _audioSource.Priority = 128;
        _audioSource.BypassEffects = false;
    }

    private void StartVoice()
    {
        _delayTimer = 0;
        _audioSource.SpatialBlend = _place.Mode == PositionMode.TwoDimensional ? 0 : 1;
        _audioSource.Play();
        _hasStartedPlaying = true;
    }

    private void ApplyVolume() => _audioSource.Volume = MathUtils.GetLogarithmicVolume(GetCurrentVolume());
    private void ApplyPitch() => _audioSource.Pitch = GetCurrentPitch();
}
