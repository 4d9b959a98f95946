namespace CornerOffice.Abilities;

/// <summary>An ability that turns the farthest enemies in reach against the other enemies for a while. Bosses are left out.</summary>
public sealed class ActivePassiveCauseMindControl : ActivePassiveActOnCooldown
{
    public int mindControlCount = 1;
    public float mindControlDuration = 3;
    public CharacterMovementState? mindControlReaction;

    /// <summary>The range, in units, to which the hero's <see cref="CharacterMovement.ExtraCollectRange"/> is added.</summary>
    public float minRange = 1.8f;

    public override bool CanPerformPassive(Unit unit) => IsInterruptible(unit);

    public override bool PerformPassiveAction(Unit unit)
    {
        var victims = FindFarthestStaff(unit, Reach(unit, minRange), mindControlCount);
        foreach (var victim in victims)
        {
            victim.AssignNewFaction(FactionType.Neutral, mindControlDuration);
            if (mindControlReaction != null) victim.Movement.PlayMovementState(mindControlReaction, forceInterrupt: true);
        }
        return victims.Count > 0;
    }
}
