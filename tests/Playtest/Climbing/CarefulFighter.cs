namespace CornerOffice.Playtest;

/// <summary>Runs and jumps away from announced attacks, and strikes single blows in between. It also uses guns and its special.</summary>
internal sealed class CarefulFighter(Seat seat) : Fighter(seat)
{
    private const float ShootingRange = 6;
    private const float ShootingHeight = 0.8f;
    private const float SpecialRange = 4;

    /// <summary>Seconds for which the special's button is held. Some specials aim or fire for that long.</summary>
    private const float SpecialHoldSeconds = 1.2f;

    /// <summary>
    /// Seconds for which the hero rests if a passive protects idle heroes. Then the hero hits back. Without this limit, the hero would
    /// rest for ever in a crowd, where somebody always attacks.
    /// </summary>
    private const float RestSeconds = 1.5f;
    private const float HittingBackSeconds = 1;

    /// <summary>Seconds after which a hero who is blocked on the way to an enemy jumps over the obstacle.</summary>
    private const float PushingSeconds = 1;

    private float _specialEnd;
    private float _restEnd = float.NegativeInfinity;
    private float _approachX;
    private float _approachStart;
    private float _lastApproach;

    /// <summary>
    /// Gets out of danger, and returns whether the hero is busy with that. If a passive protects idle heroes, the hero releases the
    /// controls instead. After <see cref="RestSeconds"/>, this returns false, so that the hero hits back.
    /// </summary>
    public override bool TryEvade(CharacterMovement hero, List<Figure> foes, Hazard[] hazards)
    {
        if (hero.IsClimbingLadder() || Evasion.Choose(hero, foes, hazards) is not { } evasion) return false;
        if (PassiveManager.Current.IgnoreDamageWhenIdle(hero.Unit.Hero) && (hero.IsIdle() || hero.IsRunning())) return Rests();
        if (evasion.Way != 0) Controller.HoldSide(evasion.Way);

        // Also jumps in the air, once the hero hardly rises any more.
        if (evasion.Jumps && hero.Torso.Velocity.Y < 1) Controller.Tap(EControl.Jump);
        return true;
    }

    public override bool TryAttackFromAfar(CharacterMovement hero, Figure foe, bool isSpecialReady)
    {
        var way = foe.Position - hero.Position;
        if (Time.RealNow < _specialEnd) Controller.Hold(EControl.Secondary);
        if (MathF.Abs(way.Y) > ShootingHeight || hero.IsClimbingLadder() || Mathf.SideOf(way.X) != hero.FacingDirection) return false;

        var distance = MathF.Abs(way.X);
        if (isSpecialReady && distance < SpecialRange && Time.RealNow > _specialEnd + SpecialHoldSeconds)
            _specialEnd = Time.RealNow + SpecialHoldSeconds;
        if (distance is < Reach or > ShootingRange || !IsRangedMoveNext(hero)) return false;
        if (hero.CurrentMovementState is not { takeFullControl: true }) Controller.Tap(EControl.Primary);
        return true;
    }

    private bool Rests()
    {
        if (Time.Now > _restEnd + HittingBackSeconds) _restEnd = Time.Now + RestSeconds;
        return Time.Now < _restEnd;
    }

    /// <summary>Returns whether the next attack reaches far: a gun, or a similar move with a cooldown instead of ammunition.</summary>
    private static bool IsRangedMoveNext(CharacterMovement hero) =>
        hero.Unit.ControllingPlayer?.Abilities.CurrentPrimaryMove is { IsPossible: true } next && (next.IsGun
            || next.CharacterMovementState is FireGunMovementState { moveType: not MoveType.Normal } or ForceChokeMovementState);

    /// <summary>
    /// Returns whether to press the attack button. It is not pressed during a blow, because that would order the next blow and leave no
    /// time to react.
    /// </summary>
    protected override bool WantsToStrike(CharacterMovement hero, float distance)
    {
        if (distance >= Reach) Approach(hero);
        return distance < Reach && hero.CurrentMovementState is not { takeFullControl: true };
    }

    private void Approach(CharacterMovement hero)
    {
        var isNew = Time.RealNow - _lastApproach > 0.1f || MathF.Abs(hero.Position.X - _approachX) > 0.3f;
        _lastApproach = Time.RealNow;
        if (isNew) (_approachX, _approachStart) = (hero.Position.X, Time.RealNow);
        else if (Time.RealNow - _approachStart > PushingSeconds && hero.IsNearGround()) Controller.Tap(EControl.Jump);
    }
}
