namespace CornerOffice.Enemies;

/// <summary>An enemy who passes by runs to the left for good.</summary>
public sealed class TriggerEnemyToRunLeft : Behaviour
{
    private const float Range = 3;

    [Authored] private Collider _collider = null!;

    protected override void OnPhysicsStep()
    {
        foreach (var collider in Surroundings.InSphere(_collider.Transform.Position, Range, LayerMasks.Characters))
            collider.GetComponentInParent<EnemyAI>()?.SetJustHoldLeftTrue();
    }
}
