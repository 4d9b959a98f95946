namespace CornerOffice.Sound;

/// <summary>The music of a floor or a room.</summary>
public sealed class RoomAudioProfile : DataAsset
{
    [Authored] private AudioClip _musicClip = null!;
    [Authored] private AudioClip? _musicMenuClip;
    [Authored] private AudioClip? _musicClipHighInensity;
    [Authored] private AudioClip? _musicMenuClipHighInensity;
    [Authored] private AudioClip? _musicStingClip;
    [Authored] private float _musicTransitionDuration = 2;

    public AudioClip MusicClip => _musicClip;

    /// <summary>A quieter variant with the same bars, for menus and slow motion.</summary>
    public AudioClip? MusicMenuClip => _musicMenuClip;

    /// <summary>The music at high intensity, which the game never plays.</summary>
    public AudioClip? MusicClipHighInensity => _musicClipHighInensity;
    public AudioClip? MusicMenuClipHighInensity => _musicMenuClipHighInensity;

    /// <summary>A clip that is played once when the music begins.</summary>
    public AudioClip? MusicStingClip => _musicStingClip;

    /// <summary>Seconds for the fade into this music.</summary>
    public float MusicTransitionDuration => _musicTransitionDuration;
}
