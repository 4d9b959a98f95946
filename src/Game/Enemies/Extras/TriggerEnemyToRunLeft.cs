namespace CornerOffice.Enemies;

/// <summary>Whoever passes by runs to the left for good.</summary>
public sealed class TriggerEnemyToRunLeft : Behaviour
{
    private const float Range = 3;

    [Authored] private Collider _collider = null!;

    private readonly List<EnemyAI> _enemiesRunningLeft = [];
    private readonly List<Collider> _near = [];

    protected override void OnPhysicsStep()
    {
        _near.Clear();
        Physics.OverlapSphere(_collider.Transform.Position, Range, _near, LayerMasks.Characters);
        foreach (var collider in _near)
        {
            if (collider.GetComponentInParent<EnemyAI>() is not { } ai || _enemiesRunningLeft.Contains(ai)) continue;
            ai.SetJustHoldLeftTrue();
            _enemiesRunningLeft.Add(ai);
        }
    }
}
