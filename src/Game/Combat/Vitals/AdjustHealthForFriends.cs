namespace CornerOffice.Combat;

/// <summary>
/// Lets its character hold out longer the more heroes stand against it. The part that it has lost stays the same when one of them
/// falls, so nobody fights on alone against a bar that was made for four.
/// </summary>
public sealed class AdjustHealthForFriends : Behaviour
{
    /// <summary>The part of its health that each hero beyond the first adds.</summary>
    [Authored] private float _moreForEachFriend;

    private Health _health = null!;
    private float _healthAgainstOne;
    private int _friends;

    protected override void OnBegin()
    {
        _health = RequireComponent<Health>();
        _healthAgainstOne = _health.MaxHealth;
    }

    protected override void OnFrame()
    {
        if (!UnitManager.HasInstance) return;
        var friends = Math.Max(0, UnitManager.Instance.LivingHeroes.Count - 1);
        if (friends == _friends || !_health.IsAlive) return;
        _friends = friends;
        var part = _health.NormalizedHealth;
        _health.SetMaxHealth(MathF.Round(_healthAgainstOne * (1 + _moreForEachFriend * friends)));
        _health.SetCurrentHealth(_health.MaxHealth * part);
    }
}
