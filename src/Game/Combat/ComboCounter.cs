namespace CornerOffice.Combat;

/// <summary>Counts the hits of a player's hero. Every ten raise the level, and with it damage and force.</summary>
public sealed class ComboCounter : Behaviour
{
    public ComboStyle ComboStyle => throw new NotImplementedException();
    public int CurrentCombo => throw new NotImplementedException();

    /// <summary>0 to 4.</summary>
    public int ComboLevel => throw new NotImplementedException();

    public Player? AssociatedPlayer => throw new NotImplementedException();

    public void HitWithMove() => throw new NotImplementedException();
    public void FireAGun() => throw new NotImplementedException();
    public void MissAMove() => throw new NotImplementedException();
    public void IncreaseComboCount(int amount) => throw new NotImplementedException();
    public void ResetComboCount() => throw new NotImplementedException();

    /// <summary>The next so many hits count double.</summary>
    public void SetDoubleDamageFor(int doubleDamageHits) => throw new NotImplementedException();

    /// <summary>1 or 2.</summary>
    public int GetDamageMultiplier() => throw new NotImplementedException();

    public void ResetDamageMultiplier() => throw new NotImplementedException();
    public void SetUpgradedAmmoFor(int moves) => throw new NotImplementedException();
}
