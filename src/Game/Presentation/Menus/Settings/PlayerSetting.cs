namespace CornerOffice.Presentation;

/// <summary>
/// Something that players tick on the settings form, and that outlives the game's run. All stand in <c>player-settings.yaml</c>.
/// </summary>
public class PlayerSetting : ScriptableEnum
{
    /// <summary>Beside its box; empty for what the form does not offer.</summary>
    public LocalisedString words = new();

    /// <summary>Under which the store keeps it.</summary>
    [Authored] private string _key = "";

    [Authored] private bool _isTickedAtFirst;

    /// <summary>Those on the form, from its top.</summary>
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
