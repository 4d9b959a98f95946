namespace CornerOffice.Presentation;

/// <summary>Whether the music is off. This is stored as the music's volume.</summary>
public sealed class MusicSetting : PlayerSetting
{
    public override bool IsTicked { get => DisableSound.IsStoredAsOff; set => DisableSound.SetAndStore(value); }
}
