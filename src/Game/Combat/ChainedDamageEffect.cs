namespace CornerOffice.Combat;

/// <summary>Jumps from one victim to the next.</summary>
public sealed class ChainedDamageEffect : Behaviour
{
    public void Setup(Transform from, List<Health> alreadyHit, DamageData? damageData, Unit owner, int extraJumps) => throw new NotImplementedException();
}
