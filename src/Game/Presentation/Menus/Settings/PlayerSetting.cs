namespace CornerOffice.Presentation;

/// <summary>
/// A setting that is either on or off, and is kept after the game is closed. All such settings are in <c>player-settings.yaml</c>.
/// </summary>
public class PlayerSetting : ScriptableEnum
{
    /// <summary>The label beside the box. Empty for a setting that the menu doesn't show.</summary>
    public LocalisedString words = new();

    /// <summary>The key under which the setting is stored. Subclasses that store it in another way have none.</summary>
    [Authored] private string _key = "";

    [Authored] private bool _isTickedAtFirst;

    /// <summary>The settings that the menu shows, from top to bottom.</summary>
    public static IEnumerable<PlayerSetting> Offered => Assets.All<PlayerSetting>().Where(setting => !setting.words.IsEmpty);

    public virtual bool IsTicked
    {
        get => PlayerPrefs.GetInt(_key, _isTickedAtFirst ? 1 : 0) > 0;
        set => PlayerPrefs.SetBool(_key, value);
    }

    protected override IEnumerable<string> FindFaults()
    {
        foreach (var fault in base.FindFaults()) yield return fault;
        if (GetType() == typeof(PlayerSetting) && _key == "") yield return "A setting needs a key under which it is kept";
    }
}
