namespace CornerOffice.Combat;

/// <summary>What raises a combo, and what breaks it.</summary>
public sealed class ComboStyle : ScriptableEnum
{
    public Sprite? icon;

    /// <summary>Seconds without a hit after which it falls.</summary>
    public float comboCooldown;

    public static ComboStyle Perfectionist => GetValue<ComboStyle>("Perfectionist");
    public static ComboStyle AngerIssues => GetValue<ComboStyle>("Anger Issues");
    public static ComboStyle Daredevil => GetValue<ComboStyle>("Daredevil");
    public static ComboStyle Cowboy => GetValue<ComboStyle>("Cowboy");
    public static ComboStyle Bezerker => GetValue<ComboStyle>("Bezerker");
    public static ComboStyle Narcoleptic => GetValue<ComboStyle>("Narcoleptic");
    public static ComboStyle[] AllComboStyles => GetValues<ComboStyle>();
}
