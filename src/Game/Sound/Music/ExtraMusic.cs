namespace CornerOffice.Sound;

/// <summary>The music of a scene without a <see cref="MusicManager"/>, with a variant for slow motion and pauses.</summary>
public sealed class ExtraMusic : Behaviour
{
    private const float SlowTimeScale = 0.3f;

    [Authored] private AudioClip _musicClip = null!;
    [Authored] private AudioClip _musicMenuClip = null!;

    private AudioSource _audio = null!;
    private bool _currentlyPlayingNormalMusic;

    protected override void OnCreate()
    {
        _audio = RequireComponent<AudioSource>();
        Play(isNormal: true);
    }

    protected override void OnFrame()
    {
        var isNormal = Time.Scale >= SlowTimeScale;
        if (isNormal != _currentlyPlayingNormalMusic) Play(isNormal);
    }

    private void Play(bool isNormal)
    {
        var time = _audio.Time;
        _currentlyPlayingNormalMusic = isNormal;
        _audio.Clip = isNormal ? _musicClip : _musicMenuClip;
        _audio.Time = time;
        _audio.Play();
    }
}
