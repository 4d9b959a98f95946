namespace CornerOffice.States;

/// <summary>What hanging from a ledge and hanging from a point have in common: reaching, taking hold, tiring arms and letting go.</summary>
public abstract class HangingMovementState : CharacterMovementState
{
    protected const float ReachSeconds = 0.24f;

    /// <summary>Seconds in which the hands only take hold. After that, the player can swing or pull the body up.</summary>
    protected const float CatchSeconds = 0.3f;

    /// <summary>Seconds after which hands that hold nothing give up.</summary>
    protected const float GiveUpSeconds = 0.4f;

    private const float GripSeconds = 0.05f;
    private const float BrakeSeconds = 0.15f;
    private const float FastFall = 2;
    private const float SlackArms = 0.2f;

    public float torqueForce = 100;

    private bool _madeHandsSticky;
    private float _currentArmStrength = 1;
    private float _currentLegStrength = 1;
    private float _currentSpineStrength = 1;

    /// <summary>The <see cref="CharacterMovement.FacingDirection"/> of the character when the state began.</summary>
    protected int HoldDirection { get; private set; }

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        HoldDirection = character.FacingDirection;
        _currentArmStrength = armsJointFollowForceM;
        _currentLegStrength = legJointFollowForceM;
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        if (_madeHandsSticky) character.MakeHandsSticky(isSticky: false);
    }

    protected void ReachUp(CharacterMovement character)
    {
        var push = new Vector3(0.4f * HoldDirection, 1) * (50 * Time.Delta);
        character.LeftHand.AddForce(push, ForceMode.Impulse);
        character.RightHand.AddForce(push, ForceMode.Impulse);
    }

    protected void LetGo(CharacterMovement character)
    {
        ReleaseControl();
        character.ExitState();
    }

    protected void EaseLegs(CharacterPhysics physics, float strength, float rate)
    {
        _currentLegStrength = Mathf.MoveTowards(_currentLegStrength, strength, rate * Time.Delta);
        physics.SetLegJointForces(_currentLegStrength * fullBodyJointFollowForceM);
    }

    /// <summary>Eases the force that turns the body to where the character faces. With 0, the body dangles.</summary>
    protected void EaseSpine(CharacterPhysics physics, float strength)
    {
        _currentSpineStrength = Mathf.MoveTowards(_currentSpineStrength, strength, 8 * Time.Delta);
        physics.SetFacingForceM(_currentSpineStrength * facingDirectionM);
    }

    protected void TireArms(CharacterMovement character, CharacterPhysics physics, float time)
    {
        if (time <= CatchSeconds && !character.HandsAreSticking()) return;
        _currentArmStrength = Mathf.MoveTowards(_currentArmStrength, SlackArms, 0.4f * Time.Delta);
        physics.SetArmsJointForces(_currentArmStrength * fullBodyJointFollowForceM);
    }

    /// <summary>Reads the attack buttons. Returns true if one was pressed, after which another state may take over.</summary>
    protected bool HandleButtons(CharacterMovement character, CharacterInput input)
    {
        if (input.PressPrimaryFixedUpdate())
        {
            Log.Info("Try attack while ledge grappling");
            character.TryAttack(0, true);
            return true;
        }
        if (!input.PressSecondaryFixedUpdate()) return false;
        input.ClearAttackInput();
        ReleaseControl();
        return true;
    }

    /// <summary>
    /// Makes the hands grip the hold, and brakes the fall. Until the hands have reached the hold, the player can steer toward it.
    /// </summary>
    protected void Catch(CharacterMovement character, CharacterInput input, Collider? hold, float time)
    {
        if (time >= GripSeconds && !_madeHandsSticky && hold != null)
        {
            character.MakeHandsSticky(isSticky: true, hold);
            _madeHandsSticky = true;
        }
        if (time <= BrakeSeconds) BrakeFall(character);
        if (time > CatchSeconds || character.HandsAreSticking() || !input.HoldsSideways()) return;
        character.Torso.AddForce((input.HoldingLeft() ? Vector3.Left : Vector3.Right) * (60 * Time.Delta), ForceMode.Impulse);
    }

    /// <summary>Turns a part of the body about the body's sideways axis.</summary>
    protected void Pitch(Rigidbody body, float m) =>
        body.AddRelativeTorque(Vector3.Right * (torqueForce * m * Time.Delta), ForceMode.Impulse);

    private void BrakeFall(CharacterMovement character)
    {
        // Keeps the head away from the wall.
        character.Head.AddForce(Vector3.Right * (-150 * HoldDirection * Time.Delta), ForceMode.Impulse);
        var fall = -character.Torso.Velocity.Y;
        if (fall <= FastFall) return;
        var lift = Vector3.Up * (fall * Time.Delta);
        character.Torso.AddForce(lift * 10, ForceMode.VelocityChange);
        character.LeftHand.AddForce(lift * 20, ForceMode.VelocityChange);
        character.RightHand.AddForce(lift * 20, ForceMode.VelocityChange);
    }
}
