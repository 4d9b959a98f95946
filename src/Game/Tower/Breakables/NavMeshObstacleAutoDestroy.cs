namespace CornerOffice.Tower;

/// <summary>
/// Keeps paths from leading through a breakable wall. The obstacle is removed once nothing of the wall is left at its place.
/// </summary>
public sealed class NavMeshObstacleAutoDestroy : Behaviour
{
    private const float c_CheckInterval = 1.5f;
    private const float c_HeightOffsetOfCheckCapsule = 1;
    private const float c_LengthOfCheckCapsule = 1;
    private const float c_RadiusOfCheckCapsule = 0.3f;

    public NavigationObstacle NavMeshObstacle = null!;
    public LayerMask LayersToCheckFor = LayerMasks.Ground;

    private readonly List<Collider> _found = [];

    public void StartCheckingIfCanDestroy() => StartRoutine(DestroyWhenClear());

    private IEnumerator DestroyWhenClear()
    {
        while (IsBlocked()) yield return Wait.Seconds(c_CheckInterval);
        Destroy(NavMeshObstacle.GameObject);
    }

    private bool IsBlocked()
    {
        var bottom = (NavMeshObstacle.Transform.Position + NavMeshObstacle.center.WithY(0)).PlusY(c_HeightOffsetOfCheckCapsule);
        _found.Clear();
        return Physics.OverlapCapsule(bottom, bottom.PlusY(c_LengthOfCheckCapsule), c_RadiusOfCheckCapsule, _found, LayersToCheckFor) > 0;
    }
}
