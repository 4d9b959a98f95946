namespace CornerOffice.Presentation;

/// <content>
/// Shortcuts to single settings, for other code. New settings don't need any. A tick at <c>Music</c> or <c>Motion Blur</c> switches it
/// off.
/// </content>
public sealed partial class SettingsMenu
{
    // If neither is true, the computer is powerful.
    public static bool _onlyHasAveragePC => ComputerSetting.IsAverage;
    public static bool _onlyHasWeakPC => ComputerSetting.IsWeak;

    public static bool _disableMotionBlur => IsTicked("Motion Blur");
    public static bool _musicMuted => IsTicked("Music");
    public static bool _showTimer => IsTicked("Timer");
    public static bool _showDamageNumbers => IsTicked("Damage Numbers");
    public static bool _isFullScreen => IsTicked("Full Screen");

    public void PowerfulPerformanceToggled(bool powerful) => Tick("Powerful", powerful);
    public void WeakPerformanceToggled(bool weak) => Tick("Weak", weak);
    public void ToggleMotionBlur(bool shouldDisable) => Tick("Motion Blur", shouldDisable);
    public void ToggleMusicDisabled(bool soundOff) => Tick("Music", soundOff);
    public void ToggleTimer(bool shouldShow) => Tick("Timer", shouldShow);
    public void ToggleDamageNumbers(bool shouldShow) => Tick("Damage Numbers", shouldShow);
    public void ToggleFullScreen(bool fullScreen) => Tick("Full Screen", fullScreen);

    private static bool IsTicked(string setting) => ScriptableEnum.GetValue<PlayerSetting>(setting).IsTicked;
    private void Tick(string setting, bool isTicked) => Tick(ScriptableEnum.GetValue<PlayerSetting>(setting), isTicked);
}
