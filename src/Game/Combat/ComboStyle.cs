namespace CornerOffice.Combat;

/// <summary>A set of rules for what raises a combo, and what ends it.</summary>
public sealed class ComboStyle : ScriptableEnum
{
    public Sprite? icon;

    /// <summary>Seconds without a counted hit after which the combo is reduced. If this is 0, the combo isn't reduced over time.</summary>
    public float comboCooldown;

    public static ComboStyle Perfectionist => GetValue<ComboStyle>("Perfectionist");
    public static ComboStyle AngerIssues => GetValue<ComboStyle>("Anger Issues");
    public static ComboStyle Daredevil => GetValue<ComboStyle>("Daredevil");
    public static ComboStyle Cowboy => GetValue<ComboStyle>("Cowboy");
    public static ComboStyle Bezerker => GetValue<ComboStyle>("Bezerker");
    public static ComboStyle Narcoleptic => GetValue<ComboStyle>("Narcoleptic");
    public static ComboStyle[] AllComboStyles => GetValues<ComboStyle>();
}
