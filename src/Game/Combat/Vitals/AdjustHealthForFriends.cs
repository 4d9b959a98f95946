namespace CornerOffice.Combat;

/// <summary>
/// Gives a character more health for each living hero beyond the first. When a hero falls, the character's maximum and its current health
/// shrink by the same share, so the last hero doesn't face the health that was meant for four.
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
