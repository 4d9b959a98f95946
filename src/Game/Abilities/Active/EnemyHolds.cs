namespace CornerOffice.Abilities;

/// <summary>The enemies whom an ability holds in place. Each hangs on a handle, which is joined to its torso.</summary>
internal sealed class EnemyHolds(IConstraining holder)
{
    private readonly List<(Unit enemy, GameObject handle)> _holds = [];

    public bool IsHolding(Unit enemy)
    {
        foreach (var hold in _holds)
            if (hold.enemy == enemy) return true;
        return false;
    }

    /// <summary>
    /// Starts to hold an enemy, and returns the handle, which the caller moves. The handle is destroyed when the enemy is released.
    /// </summary>
    public Transform Take(Unit enemy, Vector3 localOffset, float force)
    {
        var handle = JointUtils.CreateHold(enemy.Movement.Torso, localOffset, force);
        enemy.Health.AddConstrainingObject(holder);
        _holds.Add((enemy, handle));
        return handle.Transform;
    }

    /// <summary>Releases an enemy. The enemy or the handle may have been destroyed before.</summary>
    public void LetGo(Unit enemy, Transform handle)
    {
        if (enemy != null) enemy.Health.RemoveConstrainingObject(holder);
        if (handle == null) return;
        _holds.RemoveAll(hold => hold.handle == handle.GameObject);
        EngineObject.Destroy(handle.GameObject);
    }

    /// <summary>
    /// Destroys all handles. It doesn't change the enemies' lists of constraining objects, so it may be called while one of these lists
    /// is iterated.
    /// </summary>
    public void DestroyAll()
    {
        foreach (var hold in _holds) EngineObject.Destroy(hold.handle);
        _holds.Clear();
    }
}
