namespace CornerOffice.Sound;

/// <content>Two voices that give way to each other without losing the beat, and one for stings.</content>
public sealed partial class MusicManager
{
    private const float StingVolume = 0.4f;
    private const float Inaudible = 0.015f;

    /// <summary>A piece of music and its quiet variant, which has the same bars.</summary>
    private sealed record Track(AudioClip? Regular, AudioClip? Quiet)
    {
        /// <summary>Where the regular clip gave way to another.</summary>
        public float LeftAt;

        public AudioClip? Variant(bool isQuiet) => isQuiet && Quiet != null ? Quiet : Regular;
    }

    private AudioSource _audioSourceCurrent = null!;
    private AudioSource _audioSourceTarget = null!;
    private AudioSource _audioSourceSting = null!;
    private Track _current = new(null, null);
    private Track _target = new(null, null);
    private float _volume;
    private float _transitionTime;
    private float _transitionDuration = 1;

    /// <summary>Whether one track gives way to another.</summary>
    public bool Transitioning { get; private set; }

    /// <summary>Gives way to other music, which takes over at the same place in the bar.</summary>
    public void PerformMusicTransition(AudioClip musicClip, AudioClip? menuMusicClip, AudioClip? stingClip, float transitionDuration)
    {
        if (stingClip != null) StartAt(_audioSourceSting, stingClip, 0);
        var track = Prepare(musicClip, menuMusicClip);
        var time = _audioSourceCurrent.Time;
        if (transitionDuration > 0)
        {
            BeginTransition(track, transitionDuration);
            _audioSourceTarget.Loop = true;
            StartAt(_audioSourceTarget, musicClip, time);
            return;
        }
        _current = track;
        _audioSourceTarget.Stop();
        _audioSourceCurrent.Volume = _volume;
        StartAt(_audioSourceCurrent, musicClip, time);
        Transitioning = false;
    }

    /// <summary>One frame of a cross-fade.</summary>
    public void RunTransition()
    {
        if (!Transitioning) return;
        _transitionTime += Time.Delta;
        var progress = Mathf.Clamp01(_transitionTime / _transitionDuration);
        _audioSourceTarget.Volume = progress * progress * _volume;
        _audioSourceCurrent.Volume = (1 - progress) * (1 - progress) * _volume;
        if (progress < 1) return;

        (_audioSourceCurrent, _audioSourceTarget) = (_audioSourceTarget, _audioSourceCurrent);
        (_current, _target) = (_target, new(null, null));
        _audioSourceTarget.Stop();
        Transitioning = false;
    }

    private void FadeVoices()
    {
        Fade(_audioSourceCurrent);
        Fade(_audioSourceTarget);
    }

    /// <summary>In real time: the game's own time stands still when a player leaves by the menu.</summary>
    private static void Fade(AudioSource voice)
    {
        if (!voice.IsPlaying) return;
        voice.Volume *= 1 - Mathf.Clamp01(Time.RealDelta * 10);
        if (voice.Volume <= Inaudible) voice.Stop();
    }

    private void BeginTransition(Track target, float duration)
    {
        _target = target;
        _transitionTime = 0;
        _transitionDuration = duration;
        _audioSourceTarget.Volume = 0;
        Transitioning = true;
    }

    /// <summary>Music is read beside the game: the earlier it is asked for, the surer it is there in time.</summary>
    private static Track Prepare(AudioClip? clip, AudioClip? menuClip)
    {
        if (clip != null) clip.Prepare();
        if (menuClip != null) menuClip.Prepare();
        return new(clip, menuClip);
    }

    /// <summary>Puts another clip on a voice that plays, at the same place in the bar.</summary>
    private static void Switch(AudioSource voice, Track track, AudioClip? clip)
    {
        if (!voice.IsPlaying || clip == null || clip == voice.Clip) return;
        var time = voice.Time;
        if (voice.Clip == track.Regular) track.LeftAt = time;

        // The others are shorter, and come round sooner: the tune goes on from where it was left.
        else if (clip == track.Regular) time = track.LeftAt + Mathf.Repeat(time - track.LeftAt, voice.Clip!.Length);
        StartAt(voice, clip, time);
    }

    private static void StartAt(AudioSource voice, AudioClip clip, float time)
    {
        voice.Stop();
        voice.Clip = clip;
        voice.Time = Mathf.Repeat(time, clip.Length);
        voice.Play();
    }

    private AudioSource AddVoice(float volume, bool isLooping)
    {
        var voice = GameObject.AddComponent<AudioSource>();
        voice.Volume = volume;
        voice.Loop = isLooping;
        voice.Output = _musicMixerGroup;
        voice.SpatialBlend = _audioSourceCurrent.SpatialBlend;
        voice.MinDistance = _audioSourceCurrent.MinDistance;
        voice.MaxDistance = _audioSourceCurrent.MaxDistance;
        return voice;
    }
}
