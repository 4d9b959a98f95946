namespace CornerOffice.Enemies;

/// <summary>Whoever passes by runs to the left for good.</summary>
public sealed class TriggerEnemyToRunLeft : Behaviour
{
    private const float Range = 3;

    [Authored] private Collider _collider = null!;

    private readonly List<EnemyAI> _enemiesRunningLeft = [];

    protected override void OnPhysicsStep()
    {
        foreach (var collider in Surroundings.InSphere(_collider.Transform.Position, Range, LayerMasks.Characters))
        {
            if (collider.GetComponentInParent<EnemyAI>() is not { } ai || _enemiesRunningLeft.Contains(ai)) continue;
            ai.SetJustHoldLeftTrue();
            _enemiesRunningLeft.Add(ai);
        }
    }
}
