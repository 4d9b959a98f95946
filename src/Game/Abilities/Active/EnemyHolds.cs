namespace CornerOffice.Abilities;

/// <summary>The enemies that one ability holds in place, each by a handle on its torso.</summary>
internal sealed class EnemyHolds(IConstraining holder)
{
    private readonly List<(Unit enemy, GameObject handle)> _holds = [];

    public bool IsHolding(Unit enemy)
    {
        foreach (var hold in _holds)
            if (hold.enemy == enemy) return true;
        return false;
    }

    /// <summary>Answers the handle, which the caller moves. It is destroyed when the enemy is let go.</summary>
    public Transform Take(Unit enemy, Vector3 localOffset, float force)
    {
        var handle = JointUtils.CreateHold(enemy.Movement.Torso, localOffset, force);
        enemy.Health.AddConstrainingObject(holder);
        _holds.Add((enemy, handle));
        return handle.Transform;
    }

    /// <summary>Ends what <see cref="Take"/> began; the enemy or the handle may be gone by now.</summary>
    public void LetGo(Unit enemy, Transform handle)
    {
        if (enemy != null) enemy.Health.RemoveConstrainingObject(holder);
        if (handle == null) return;
        _holds.RemoveAll(hold => hold.handle == handle.GameObject);
        EngineObject.Destroy(handle.GameObject);
    }

    /// <summary>Leaves the lists of the enemies' healths alone, so that one of them may ask for it.</summary>
    public void DestroyAll()
    {
        foreach (var hold in _holds) EngineObject.Destroy(hold.handle);
        _holds.Clear();
    }
}
