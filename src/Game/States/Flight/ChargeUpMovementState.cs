namespace CornerOffice.States;

/// <summary>A wind-up that lasts while the attack button is held. The actual move follows.</summary>
public sealed class ChargeUpMovementState : SlowMovementMovementState
{
    /// <summary>The distance below the hover height at which the body is lifted harder.</summary>
    private const float FarBelow = 0.3f;

    /// <summary>
    /// The distance above the hover height from which the body is drawn down no harder. It then falls about as fast as without hovering. If
    /// the pull kept growing, a hero who falls from high up could go through the floor.
    /// </summary>
    private const float FarAbove = 3;

    public float maxDuration = 4;
    public float minDuration = 0.4f;
    public CharacterMovementState? followUpState;

    /// <summary>The force that keeps the body in the air, or 0 for none.</summary>
    public float hoverForce;
    public float hoverHeight;

    /// <summary>
    /// The forward acceleration at the release, in units per second squared. It lasts one physics step of 0.01 s, so 100 adds a speed of 1.
    /// </summary>
    public float launchForce = 100;

    /// <summary>The force that draws the body back during the first half second. Only used while hovering.</summary>
    public float backwardForce = 5;

    public bool stunInvulnerable;

    private bool _hasFollowedUp;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (stunInvulnerable) character.SetStunInvulnerabilityTime(float.PositiveInfinity);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (hoverForce > 0) Hover(character, time);

        // Heroes can still turn around while they hold the button, because they may have run past their target.
        if (character.IsHero) character.CalculateFacingDirection();
        var isLetGo = time > maxDuration || !input.HoldingPrimary();
        if (!isLetGo || time <= minDuration) return;

        if (launchForce > 0) character.AddVelocityToAllBodies(Vector3.Right * (character.FacingDirection * launchForce * Time.Delta));
        FollowUpState(character);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        if (stunInvulnerable) character.SetStunInvulnerabilityTime(0);
    }

    public void FollowUpState(CharacterMovement character)
    {
        if (_hasFollowedUp) return;
        _hasFollowedUp = true;
        ReleaseControl();
        Log.Info($"Follow up {followUpState?.Name}");
        character.PlayMovementState(followUpState, forceInterrupt: true, MoveObject);
    }

    private void Hover(CharacterMovement character, float time)
    {
        var missing = MathF.Max(hoverHeight - character.GetHeightOffGround(0, excludeEnemies: true), -FarAbove);
        character.AddVelocityToAllBodies(Vector3.Up * ((missing > FarBelow ? 17 : 15) * Time.Delta));

        var settled = Mathf.Clamp01(time + 0.5f);
        var back = -character.FacingDirection * backwardForce * (1 - settled) * 2;
        character.Torso.AddForce(new Vector3(back, missing * hoverForce * settled) * Time.Delta, ForceMode.VelocityChange);
        character.MultiplyVelocities(1 - 3 * Time.Delta);
    }
}
