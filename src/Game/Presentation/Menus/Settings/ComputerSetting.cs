namespace CornerOffice.Presentation;

/// <summary>One of two settings that tell how powerful the computer is. If neither is ticked, it is average.</summary>
public sealed class ComputerSetting : PlayerSetting
{
    private const string AverageKey = "Settings_onlyHasAveragePC";
    private const string WeakKey = "Settings_onlyHasWeakPC";

    /// <summary>Whether a tick means a weak computer instead of a powerful one.</summary>
    [Authored] private bool _meansWeak;

    public static bool IsAverage => PlayerPrefs.GetInt(AverageKey) > 0;
    public static bool IsWeak => PlayerPrefs.GetInt(WeakKey) > 0;

    public override bool IsTicked
    {
        get => _meansWeak ? IsWeak : !IsWeak && !IsAverage;
        set
        {
            PlayerPrefs.SetBool(AverageKey, !value);
            PlayerPrefs.SetBool(WeakKey, _meansWeak && value);
        }
    }
}
