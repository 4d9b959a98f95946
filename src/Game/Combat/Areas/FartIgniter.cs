namespace CornerOffice.Combat;

/// <summary>On something that burns: sets off the clouds that it comes near, where gas burns at all.</summary>
public sealed class FartIgniter : Behaviour
{
    private const float Range = 1.5f;

    protected override void OnCreate() => Enabled = PassiveManager.Current.FartsCanExplode;
    protected override void OnFrame() => EnemyMovementTrigger.TryExplodeFartsInRange(Transform.Position, Range);
}
