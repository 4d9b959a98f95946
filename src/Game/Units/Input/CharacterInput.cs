namespace CornerOffice.Units;

/// <summary>
/// What a character wants to do. Its body asks here and never learns whether a player or a brain answers. A subclass
/// runs the frame callback of this class first and writes the new values after it, or answers the queries itself.
/// While the input is paused, nothing is wanted.
/// </summary>
public class CharacterInput : Behaviour
{
    protected readonly CharacterControl left = new();
    protected readonly CharacterControl right = new();
    protected readonly CharacterControl up = new();
    protected readonly CharacterControl down = new();
    protected readonly CharacterControl primary = new();
    protected readonly CharacterControl secondary = new();
    protected readonly CharacterControl use = new();
    protected readonly CharacterControl jump = new();
    protected readonly CharacterControl switchMoveLeft = new();
    protected readonly CharacterControl switchMoveRight = new();
    protected readonly CharacterControl facingUp = new();
    protected readonly CharacterControl facingDown = new();
    protected readonly CharacterControl submit = new();
    protected readonly CharacterControl pause = new();

    private readonly CharacterControl[] _all;

    public CharacterInput() => _all =
    [
        left, right, up, down, primary, secondary, use, jump, switchMoveLeft, switchMoveRight, facingUp, facingDown, submit, pause,
    ];

    public bool InputPaused { get; set; }

    /// <summary>Where to go on the floor, in levels seen from above: x to the right, z away from the viewer.</summary>
    public Vector3 XZDirection { get; set; }

    /// <summary>The same, turned as the camera is.</summary>
    public Vector3 CameraNormalisedXZDirection { get; set; }

    protected override void OnFrame()
    {
        foreach (var control in _all) control.BeginFrame();
    }

    protected sealed override void OnPhysicsStep()
    {
        primary.BeginStep(HoldingPrimary());
        secondary.BeginStep(HoldingSecondary());
        use.BeginStep(HoldingUse());
        jump.BeginStep(HoldingJump());
        switchMoveLeft.BeginStep(HoldingSwitchMoveLeft());
        switchMoveRight.BeginStep(HoldingSwitchMoveRight());
    }

    public virtual bool HoldingAnyDirection() => !InputPaused && (left.IsHeld || up.IsHeld || right.IsHeld || down.IsHeld);
    public virtual bool HoldingLeft() => IsHeld(left);
    public virtual bool HoldingRight() => IsHeld(right);

    /// <summary>One of the two, or both.</summary>
    public bool HoldsSideways() => HoldingLeft() || HoldingRight();

    /// <summary>One of the two; both together count as neither.</summary>
    public virtual bool HoldingLeftOrRight() => !InputPaused && left.IsHeld != right.IsHeld;

    public virtual bool HoldingUp() => IsHeld(up);
    public virtual bool HoldingDown() => IsHeld(down);
    public virtual bool HoldingFacingUp() => IsHeld(facingUp);
    public virtual bool HoldingFacingDown() => IsHeld(facingDown);
    public virtual bool HoldingPrimary() => IsHeld(primary);
    public virtual bool HoldingSecondary() => IsHeld(secondary);
    public virtual bool HoldingUse() => IsHeld(use);
    public virtual bool HoldingJump() => IsHeld(jump);
    public virtual bool HoldingSwitchMoveLeft() => IsHeld(switchMoveLeft);
    public virtual bool HoldingSwitchMoveRight() => IsHeld(switchMoveRight);

    public virtual bool PressLeft() => WasPressed(left);
    public virtual bool PressRight() => WasPressed(right);
    public virtual bool PressUp() => WasPressed(up);
    public virtual bool PressDown() => WasPressed(down);
    public virtual bool PressPrimary() => WasPressed(primary);
    public virtual bool PressSecondary() => WasPressed(secondary);
    public virtual bool PressUse() => WasPressed(use);
    public virtual bool PressJump() => WasPressed(jump);
    public virtual bool PressSwitchMoveLeft() => WasPressed(switchMoveLeft);
    public virtual bool PressSwitchMoveRight() => WasPressed(switchMoveRight);
    public virtual bool PressSubmit() => WasPressed(submit);
    public virtual bool PressPause() => WasPressed(pause);

    public virtual bool ReleaseSecondary() => !InputPaused && secondary.WasReleased;
    public virtual bool ReleaseUse() => !InputPaused && use.WasReleased;

    /// <summary>Pressed since the last physics step, however shortly.</summary>
    public virtual bool PressPrimaryFixedUpdate() => !InputPaused && primary.WasPressedInStep;

    /// <inheritdoc cref="PressPrimaryFixedUpdate"/>
    public virtual bool PressSecondaryFixedUpdate() => !InputPaused && secondary.WasPressedInStep;

    /// <inheritdoc cref="PressPrimaryFixedUpdate"/>
    public virtual bool PressUseFixedUpdate() => !InputPaused && use.WasPressedInStep;

    /// <inheritdoc cref="PressPrimaryFixedUpdate"/>
    public virtual bool PressJumpFixedUpdate() => !InputPaused && jump.WasPressedInStep;

    /// <summary>The body tells whether the level is seen from the side.</summary>
    public virtual void SetToPlayingInXYPlane(bool isXYPlane) { }

    public virtual Vector3 GetXZDirection() => InputPaused ? Vector3.Zero : XZDirection;

    /// <summary>False for a figure that neither a player nor a mind leads, such as a decoy.</summary>
    public virtual bool CanBeForced => false;

    /// <summary>Makes the character go somewhere for some seconds, whatever it wants.</summary>
    public virtual void ForcePlayerInputXZDirection(Vector3 direction, float time) => Log.Error("Can't be forced from here", this);

    public void SetInputPaused(bool pauseInput) => InputPaused = pauseInput;

    public void ClearAttackInput()
    {
        primary.Clear();
        secondary.Clear();
    }

    /// <summary>Wants to go up in this frame.</summary>
    public void ForceUpHolding() => up.IsHeld = true;

    private bool IsHeld(CharacterControl control) => !InputPaused && control.IsHeld;
    private bool WasPressed(CharacterControl control) => !InputPaused && control.WasPressed;
}
