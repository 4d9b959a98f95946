namespace CornerOffice.Playtest;

/// <summary>Keeps track of the move that a player made last. A move that mutates keeps the name that it had before.</summary>
internal sealed class MoveTracker(Player player)
{
    private readonly Dictionary<MoveObject, string> _names = [];
    private MoveObject? _next;
    private MoveObject? _played;
    private bool _wasSpecialLast;

    public IEnumerable<string> HeldNames => Slots.Select(NameOf);

    private IReadOnlyList<MoveObject> Slots => player.Abilities.PrimaryMoveList?.Moves ?? [];
    private CharacterMovementState? Special => player.Abilities.GetSpecialMove()?.movementState;

    /// <summary>
    /// Updates the last move. When the current slot changes, the move in the previous slot has been played. Called once in every frame.
    /// </summary>
    public void Follow()
    {
        var next = player.Abilities.CurrentPrimaryMove;
        if (_next is not null && next != _next) (_played, _wasSpecialLast) = (_next, false);
        _next = next;
        if (!player.HasLivingHero || player.VontelHero!.Movement.CurrentMovementState?.prefab is not { } state) return;
        _wasSpecialLast |= state == Special;
        // A FightingGameMovementState plays one of several attacks, such as a kick. Another slot may hold the same kick as a move of its
        // own, so the current state doesn't tell which slot was played.
        if (_played?.CharacterMovementState is not FightingGameMovementState)
            _played = Slots.FirstOrDefault(slot => slot.CharacterMovementState == state) ?? _played;
    }

    /// <summary>
    /// Returns the name of the move that caused a hit; null if it is unknown. Projectiles and lasting effects may hit long after their
    /// move, so they are recognised by their damage data.
    /// </summary>
    public string? FindCause(Damage damage)
    {
        var isBlow = damage.data?.sourceType is DamageSourceType.Arm or DamageSourceType.Leg or DamageSourceType.Head
            && damage.damagingRigidbody.OrNull()?.GetComponent<ProjectileDamageDealer>() == null;
        var source = Slots.FirstOrDefault(slot => !isBlow && slot.CharacterMovementState?.damageData is { } data && data == damage.data);
        if (source is null && _wasSpecialLast) return Special?.Name;
        return (source ?? _played) is { } cause ? NameOf(cause) : null;
    }

    private string NameOf(MoveObject slot) => _names.GetValueOrDefault(slot) ?? (_names[slot] = slot.CharacterMovementState!.Name);
}
