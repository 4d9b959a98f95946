namespace CornerOffice.Enemies;

/// <summary>Makes every enemy who passes by run to the left from then on.</summary>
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
