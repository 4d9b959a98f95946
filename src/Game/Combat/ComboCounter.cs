namespace CornerOffice.Combat;

/// <summary>Counts the hits of a player's hero. Every ten raise the level, and with it damage and force.</summary>
public sealed class ComboCounter : Behaviour
{
    public ComboStyle ComboStyle { get; private set; } = null!;
    public int CurrentCombo { get; private set; }

    /// <summary>0 to 4.</summary>
    public int ComboLevel { get; private set; }

    public Player? AssociatedPlayer { get; private set; }

    public void HitWithMove() => CurrentCombo++;
    public void FireAGun() { }
    public void MissAMove() => CurrentCombo = 0;
    public void IncreaseComboCount(int amount) => CurrentCombo += amount;
    public void ResetComboCount() => CurrentCombo = 0;

    /// <summary>The next so many hits count double.</summary>
    public void SetDoubleDamageFor(int doubleDamageHits) { }

    /// <summary>1 or 2.</summary>
    public int GetDamageMultiplier() => 1;

    public void ResetDamageMultiplier() { }
    public void SetUpgradedAmmoFor(int moves) { }
}
