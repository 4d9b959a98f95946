namespace CornerOffice.States;

/// <summary>Climbs a ladder. The hands go from rung to rung and pull the body. The limbs pass through everything meanwhile.</summary>
public sealed class ClimbingMovementState : CharacterMovementState
{
    private const float RungDepth = 0.6f;
    private const float HandPull = 520;
    private const float HandSpread = 0.35f;
    private const float ClimbEaseRate = 18;
    private const int LowestHeldRung = 3;

    public EffectSoundBank? ladderClimbSound;

    /// <summary>Seconds from one rung to the next.</summary>
    [Authored] private float _climbRate = 0.3f;

    private Ladder? _ladder;
    private Transform _leftRung = null!;
    private Transform _rightRung = null!;
    private float _armCounter;
    private int _rungIndex = -1;

    public override void SetLadder(CharacterMovement character, Ladder ladder)
    {
        _ladder = ladder;
        TakeHold(character, ladder, ladder.GetRungIndex(character.Torso.WorldCenterOfMass + Vector3.Up * 0.5f, yDirection: 1));
        if (character.Input.HoldingDown()) _armCounter = -_climbRate;
    }

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        physics.ShiftJointPivots(shiftToAlternatePose: true);
        physics.SetJointColliders(on: false);
        character.WeaponVisibility.ShowWeapon(WeaponType.HideWeapons);
        if (character.FallingDamageCalculator.HasDamageTriggers) character.FallingDamageCalculator.RemoveDamageTriggers();
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_ladder == null)
        {
            Log.Error("No ladder ", this);
            character.ExitState();
            return;
        }

        // This check comes before the hands pull, because they would fling a body that was moved far away.
        if (!CheckForLadder(character.Torso.WorldCenterOfMass))
        {
            character.ExitState();
            return;
        }
        character.FallingDamageCalculator.DisableFor(0.2f);
        SteerSideways(character, input, _ladder);
        if (input.HoldingUp()) ClimbUp(character, _ladder);
        else if (input.HoldingDown()) ClimbDown(character, _ladder);
        if (character.CurrentMovementState != this) return;

        character.LeftHand.Brake(12);
        character.RightHand.Brake(12);
        character.Torso.Brake(13);
        PullHands(character);
        ConsiderLeaving(character, input);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        physics.SetJointColliders(on: true);
        base.ExitState(character, input, physics, time);
        physics.ShiftJointPivots(shiftToAlternatePose: false);
        character.WeaponVisibility.HasExittedMovementState();
    }

    /// <summary>Returns whether the ladder that is being climbed is at a position.</summary>
    public bool CheckForLadder(Vector3 position)
    {
        foreach (var collider in Surroundings.InSphere(position.WithZ(RungDepth), 0.5f, LayerMasks.Ladder))
            if (collider.GetComponentInParent<Ladder>() == _ladder) return true;
        return false;
    }

    public bool CheckForGround(Vector3 position) => Physics.CheckSphere(position.WithZ(0), 0.45f, LayerMasks.Ground);

    /// <summary>
    /// Returns whether the player holds left or right, but not up. A slightly slanted stick would otherwise pull the climber off the
    /// ladder, and wedge the body under the ceiling.
    /// </summary>
    private static bool LeansOut(CharacterInput input) => input.HoldsSideways() && !input.HoldingUp();

    private static void SteerSideways(CharacterMovement character, CharacterInput input, Ladder ladder)
    {
        var torso = character.Torso;
        character.CalculateFacingDirection();
        var offCenter = ladder.Transform.Position.X - torso.WorldCenterOfMass.X;
        if (LeansOut(input)) torso.EaseX(1.4f * character.RunSpeed * character.FacingDirection, 12);
        else torso.Velocity = torso.Velocity.WithX(10 * offCenter * (1 - Mathf.Clamp01(24 * Time.Delta)));
    }

    /// <summary>Puts one hand on a rung and the other on the rung below. The left hand is higher if the character faces right.</summary>
    private void TakeHold(CharacterMovement character, Ladder ladder, int rungIndex)
    {
        _rungIndex = rungIndex;
        _leftRung = ladder.GetRung(character.FacingDirection < 0 ? rungIndex - 1 : rungIndex);
        _rightRung = ladder.GetRung(character.FacingDirection > 0 ? rungIndex - 1 : rungIndex);
    }

    private void ClimbUp(CharacterMovement character, Ladder ladder)
    {
        _armCounter += Time.Delta;
        var rungAtHips = ladder.GetRungIndex(character.Torso.WorldCenterOfMass + Vector3.Down * 0.4f, yDirection: 1);
        if (rungAtHips > _rungIndex)
        {
            TakeHold(character, ladder, rungAtHips);
            _armCounter = 0;
        }
        if (_armCounter > _climbRate) ReachForRung(character, ladder, step: 1);
        if (_rungIndex > ladder.MaxRungs) LeapOverTop(character);
        else character.Torso.EaseY(character.RunSpeed, ClimbEaseRate);
    }

    private void ClimbDown(CharacterMovement character, Ladder ladder)
    {
        _armCounter += Time.Delta;
        if (_armCounter > _climbRate)
        {
            ReachForRung(character, ladder, step: -1);
            if (_rungIndex < LowestHeldRung) StepOffBottom(character);
        }
        character.Torso.EaseY(-character.RunSpeed, ClimbEaseRate);
    }

    /// <summary>Reaches for the next rung with the hand that is farther from it.</summary>
    private void ReachForRung(CharacterMovement character, Ladder ladder, int step)
    {
        _rungIndex += step;
        _armCounter -= _climbRate;
        var leftLead = (character.LeftHand.Position.Y - character.RightHand.Position.Y) * step;
        if (leftLead < 0) _leftRung = ladder.GetRung(_rungIndex);
        else _rightRung = ladder.GetRung(_rungIndex);
        ladderClimbSound.Play(character.Torso.WorldCenterOfMass);
    }

    private static void LeapOverTop(CharacterMovement character)
    {
        var torso = character.Torso;
        character.AddVelocityToAllBodies(Vector3.Up * (10 - torso.Velocity.Y));
        torso.Velocity = torso.Velocity.WithY(MathF.Max(torso.Velocity.Y, 20));
        character.ExitState();
        character.GuanteeClimbingLadder();
    }

    private void StepOffBottom(CharacterMovement character)
    {
        if (!character.IsHero && PassiveManager.Current.EnemiesAreClumsy()) character.ClumsyMissedEnemyAttack(forcePlayNow: true);
        character.TryExitState(this);
    }

    private void PullHands(CharacterMovement character)
    {
        var isLeftHigher = _leftRung.Position.Y > _rightRung.Position.Y;
        Pull(character.LeftHand, character.LeftHandEnd, _leftRung.Position + new Vector3(-HandSpread, isLeftHigher ? 0.2f : 0.1f));
        Pull(character.RightHand, character.RightHandEnd, _rightRung.Position + new Vector3(HandSpread, isLeftHigher ? 0.1f : 0.2f));
    }

    private static void Pull(Rigidbody arm, Transform fist, Vector3 hold) =>
        arm.AddForceAtPosition((hold.WithZ(RungDepth) - fist.Position) * (HandPull * Time.Delta), fist.Position, ForceMode.Impulse);

    private void ConsiderLeaving(CharacterMovement character, CharacterInput input)
    {
        var center = character.Torso.WorldCenterOfMass;
        var stepsOff = LeansOut(input) && IsOpen(center, side: input.HoldingLeft() ? -1 : 1);
        if (stepsOff) character.ExitState();
        else if (input.PressSecondaryFixedUpdate())
        {
            input.ClearAttackInput();
            character.ExitState();
        }
        else if (input.PressPrimaryFixedUpdate())
        {
            canInterrupt = true;
            character.TryAttack(0, true);
        }
    }

    private bool IsOpen(Vector3 center, int side) =>
        !CheckForLadder(center + Vector3.Right * (0.9f * side)) && !CheckForGround(center + Vector3.Right * (0.8f * side));
}
