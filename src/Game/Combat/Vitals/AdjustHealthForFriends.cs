namespace CornerOffice.Combat;

/// <summary>
/// Gives a character more health if several heroes fight it. When one of them falls, the part that it has lost stays the same, so nobody
/// has to fight on alone against the health for four.
/// </summary>
public sealed class AdjustHealthForFriends : Behaviour
{
    /// <summary>The part of its health that is added for each hero beyond the first.</summary>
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
