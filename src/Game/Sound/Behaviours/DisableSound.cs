namespace CornerOffice.Sound;

/// <summary>The switch for the music, which the game remembers.</summary>
public sealed class DisableSound : SingletonBehaviour<DisableSound>
{
    private const string Key = "Settings_musicVolume";
    private const string Parameter = "MusicVolume";
    private const float Off = -80;
    private const float On = 3;

    public bool IsSoundOff { get; private set; }

    protected override void OnBegin() => SetMusicVolume();

    /// <summary>Applies what was chosen before; without a choice the music stays as it is authored.</summary>
    public void SetMusicVolume()
    {
        var volume = Preferences.GetFloat(Key);
        if (volume != 0) AudioMixer.Set(Parameter, volume);
        IsSoundOff = volume == Off;
    }

    public void ToggleSound(bool soundOff)
    {
        IsSoundOff = soundOff;
        var volume = soundOff ? Off : On;
        AudioMixer.Set(Parameter, volume);
        Preferences.Set(Key, volume);
    }
}
