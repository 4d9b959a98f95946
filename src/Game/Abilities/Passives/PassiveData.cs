namespace CornerOffice.Abilities;

/// <summary>What a passive ability gives its hero.</summary>
public sealed class PassiveData : DataAsset
{
    public int increasePunchDamage;
    public int increaseKickDamage;
    public int increaseHeadDamage;
    public int increaseAmmoSupply;
}
