namespace CornerOffice.Presentation;

/// <summary>Ticked while the music is off. It is kept as the music's volume.</summary>
public sealed class MusicSetting : PlayerSetting
{
    public override bool IsTicked { get => DisableSound.IsStoredAsOff; set => DisableSound.SetAndStore(value); }
}
