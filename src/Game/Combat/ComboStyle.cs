namespace CornerOffice.Combat;

/// <summary>What raises a combo, and what breaks it.</summary>
public sealed class ComboStyle : ScriptableEnum
{
    public Sprite? icon;

    /// <summary>Seconds without a hit after which it falls.</summary>
    public float comboCooldown;
}
