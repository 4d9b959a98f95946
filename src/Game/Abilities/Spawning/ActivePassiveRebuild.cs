namespace CornerOffice.Abilities;

/// <summary>An ability that restores broken objects around the hero.</summary>
public sealed class ActivePassiveRebuild : ActivePassiveActOnCooldown
{
    public float range = 12;

    public override bool PerformPassiveAction(Unit unit)
    {
        if (BreakableObjectRememberer.HasInstance) BreakableObjectRememberer.Instance.RestoreMemories(unit.Position, range);
        activateSound.Play(unit.Position);
        return true;
    }
}
