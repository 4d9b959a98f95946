namespace CornerOffice.Character;

/// <content>What heroes do in every frame, and the seat that a character has taken.</content>
public sealed partial class CharacterMovement
{
    private OfficeChair? _sittingOnChair;
    /// <summary>How far it reaches for things that lie around.</summary>
    [Authored] private float _baseCollectRange = 1.8f;

    public float CollectRange => _baseCollectRange;

    private void UpdateHero()
    {
        HandleDebugKeys();
        if (IsClimbingLadder()) FightOnLadder();
        if (IsRunning() || IsJumping()) ConfuseEnemyUnderfoot();
    }

    private void FightOnLadder()
    {
        if (_input.HoldingUp()) TryDislodgeClimbingEnemies(Center + Vector3.Up * 0.6f, true);
        else if (_input.HoldingDown()) TryDislodgeClimbingEnemies(Center + Vector3.Down * 0.3f, false);
    }

    /// <summary>Who is run over looks up.</summary>
    private void ConfuseEnemyUnderfoot()
    {
        if (Center.Y <= _floor * StoreyHeight + 2 || !UnitManager.HasInstance) return;
        if (UnitManager.Instance.GetNearbyEnemy(_unit, 0.4f, false) is not { } enemy || enemy.Faction == FactionType.Hero) return;
        if (enemy.Position.Y < Center.Y - 0.5f && enemy.Movement._torso.Transform.Up.Y > 0.3f) enemy.Movement.BecomeConfusedUpward();
    }

    /// <summary>None while it stands.</summary>
    public OfficeChair? SittingOnChair
    {
        get => _sittingOnChair;
        set
        {
            if (_sittingOnChair != null) _sittingOnChair.EndSittingOnChair(this);
            _sittingOnChair = value;
            if (value != null) value.StartSittingOnChair(this);
        }
    }
}
