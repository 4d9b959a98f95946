namespace CornerOffice.Sound;

/// <content>Plays the music on two voices, so that one piece can fade into another, and short extra clips on a third.</content>
public sealed partial class MusicManager
{
    private const float StingVolume = 0.4f;
    private const float Inaudible = 0.015f;

    /// <summary>A piece of music and its quiet variant. Both have the same tempo, but the variant may be shorter.</summary>
    private sealed record Track(AudioClip? Regular, AudioClip? Quiet)
    {
        /// <summary>The position in the regular clip, in seconds, at which another clip replaced it.</summary>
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

    /// <summary>Whether one piece is fading into another.</summary>
    public bool Transitioning { get; private set; }

    /// <summary>
    /// Fades into other music, which starts at the playback position of the current music. So variants of the same piece keep the beat.
    /// </summary>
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

    /// <summary>Updates a fade once a frame.</summary>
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

    /// <summary>
    /// Makes a voice quieter, and stops it once it can't be heard. This uses real time, because the game's time stands still when a
    /// player leaves by the menu.
    /// </summary>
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

    /// <summary>Begins to load the clips in the background. Call this early, so that they are ready when they are played.</summary>
    private static Track Prepare(AudioClip? clip, AudioClip? menuClip)
    {
        if (clip != null) clip.Prepare();
        if (menuClip != null) menuClip.Prepare();
        return new(clip, menuClip);
    }

    /// <summary>Changes the clip of a playing voice. Another variant of the same piece goes on at the same position in the bar.</summary>
    private static void Switch(AudioSource voice, Track track, AudioClip? clip)
    {
        if (!voice.IsPlaying || clip == null || clip == voice.Clip) return;
        var time = voice.Time;
        if (voice.Clip == track.Regular) track.LeftAt = time;

        // The regular clip continues as if it had played on silently, except that whole repetitions of the other clip aren't counted.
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
