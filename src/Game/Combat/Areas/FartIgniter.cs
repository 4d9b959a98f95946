namespace CornerOffice.Combat;

/// <summary>Makes a burning object explode the farts near it, if a player has the passive for that.</summary>
public sealed class FartIgniter : Behaviour
{
    private const float Range = 1.5f;

    protected override void OnCreate() => Enabled = PassiveManager.Current.FartsCanExplode;
    protected override void OnFrame() => EnemyMovementTrigger.TryExplodeFartsInRange(Transform.Position, Range);
}
