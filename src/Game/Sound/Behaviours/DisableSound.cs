namespace CornerOffice.Sound;

/// <summary>
/// Despite its name, turns only the music on and off, and remembers the choice. The settings menu uses only the static members. Nothing
/// in the game creates an instance.
/// </summary>
public sealed class DisableSound : SingletonBehaviour<DisableSound>
{
    private const string Key = "Settings_musicVolume";
    private const string Parameter = "MusicVolume";

    // Volumes in decibels.
    private const float Off = -80;
    private const float On = 3;

    [Authored] private CheckBoxWithText? _disableSoundCheckBox;

    public static bool IsStoredAsOff => PlayerPrefs.GetFloat(Key) == Off;

    public bool IsSoundOff => IsStoredAsOff;

    protected override void OnBegin() => SetMusicVolume();

    public static void SetAndStore(bool soundOff)
    {
        var volume = soundOff ? Off : On;
        AudioMixer.Set(Parameter, volume);
        PlayerPrefs.SetFloat(Key, volume);
        PlayerPrefs.Save();
    }

    /// <summary>Applies the player's earlier choice. If there is none, the volume of the music stays as it is.</summary>
    public void SetMusicVolume()
    {
        var volume = PlayerPrefs.GetFloat(Key);
        if (volume != 0) AudioMixer.Set(Parameter, volume);
        if (_disableSoundCheckBox != null) _disableSoundCheckBox.InitialiseCheckBoxState(IsSoundOff);
    }

    public void ToggleSound(bool soundOff) => SetAndStore(soundOff);
}
