namespace CornerOffice.Combat;

/// <summary>Makes something that burns ignite clouds of gas nearby, if gas can burn in this run.</summary>
public sealed class FartIgniter : Behaviour
{
    private const float Range = 1.5f;

    protected override void OnCreate() => Enabled = PassiveManager.Current.FartsCanExplode;
    protected override void OnFrame() => EnemyMovementTrigger.TryExplodeFartsInRange(Transform.Position, Range);
}
