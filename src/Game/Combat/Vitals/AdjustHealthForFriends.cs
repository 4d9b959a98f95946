namespace CornerOffice.Combat;

/// <summary>
/// Gives a character more health if several heroes fight it. When a hero falls, the character keeps the same fraction of a now smaller
/// full health, so nobody has to fight on alone against the health for four.
/// </summary>
public sealed class AdjustHealthForFriends : Behaviour
{
    /// <summary>The fraction of its health that is added for each hero beyond the first.</summary>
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
        var fraction = _health.NormalizedHealth;
        _health.SetMaxHealth(MathF.Round(_healthAgainstOne * (1 + _moreForEachFriend * friends)));
        _health.SetCurrentHealth(_health.MaxHealth * fraction);
    }
}
