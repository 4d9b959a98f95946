namespace CornerOffice.Combat;

/// <summary>Lets its character hold out longer against several heroes, as long as nobody has hurt it yet.</summary>
public sealed class AdjustHealthForFriends : Behaviour
{
    /// <summary>The part of its health that each hero beyond the first adds.</summary>
    [Authored] private float _moreForEachFriend;

    private Health _health = null!;
    private float _factor = 1;

    protected override void OnBegin()
    {
        _health = RequireComponent<Health>();
        PlayerManager.OnPlayersChangedEvent += Adjust;
        Adjust();
    }

    protected override void OnDestroy() => PlayerManager.OnPlayersChangedEvent -= Adjust;

    private void Adjust()
    {
        var factor = 1 + _moreForEachFriend * PlayerManager.FriendCount;
        if (factor == _factor || _health.CurrentHealth < _health.MaxHealth) return;
        _health.SetMaxHealth(MathF.Round(_health.MaxHealth * factor / _factor));
        _health.Reset();
        _factor = factor;
    }
}
