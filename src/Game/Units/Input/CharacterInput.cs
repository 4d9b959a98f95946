namespace CornerOffice.Units;

/// <summary>
/// The input of a character: which way it wants to go, and which controls it holds or presses. The body reads it without knowing whether a
/// player or an AI is behind it. A subclass either calls this class's <c>OnFrame</c> first and then sets the controls, or overrides the
/// methods that ask for them. While the input is paused, every method that asks for a control returns false, and
/// <see cref="GetXZDirection"/> returns zero. The two direction properties still follow the player or the AI, so a hero can still walk in
/// levels that are seen from above.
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

    /// <summary>
    /// The direction of the stick or keys in a level seen from above, as the player sees it: x to the right of the screen, z to its top.
    /// </summary>
    public Vector3 XZDirection { get; set; }

    /// <summary>The direction in the scene in which the character walks: <see cref="XZDirection"/>, turned by the camera's angle.</summary>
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

    /// <summary>Returns whether left or right is held, or both.</summary>
    public bool HoldsSideways() => HoldingLeft() || HoldingRight();

    /// <summary>Returns whether exactly one of left and right is held.</summary>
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

    /// <summary>
    /// Returns whether the button was pressed since the last physics step, even if it was released again before this one.
    /// </summary>
    public virtual bool PressPrimaryFixedUpdate() => !InputPaused && primary.WasPressedInStep;

    /// <inheritdoc cref="PressPrimaryFixedUpdate"/>
    public virtual bool PressSecondaryFixedUpdate() => !InputPaused && secondary.WasPressedInStep;

    /// <inheritdoc cref="PressPrimaryFixedUpdate"/>
    public virtual bool PressUseFixedUpdate() => !InputPaused && use.WasPressedInStep;

    /// <inheritdoc cref="PressPrimaryFixedUpdate"/>
    public virtual bool PressJumpFixedUpdate() => !InputPaused && jump.WasPressedInStep;

    /// <summary>
    /// Has no effect, because no subclass overrides it. The character's movement calls it to say whether the level is seen from the side.
    /// </summary>
    public virtual void SetToPlayingInXYPlane(bool isXYPlane) { }

    public virtual Vector3 GetXZDirection() => InputPaused ? Vector3.Zero : XZDirection;

    /// <summary>
    /// Whether <see cref="ForcePlayerInputXZDirection"/> works. False for a character that neither a player nor an AI controls, such as a
    /// decoy.
    /// </summary>
    public virtual bool CanBeForced => false;

    /// <summary>Makes the character walk in a direction for some seconds, whatever its own input says.</summary>
    public virtual void ForcePlayerInputXZDirection(Vector3 direction, float time) => Log.Error("Can't be forced from here", this);

    public void SetInputPaused(bool pauseInput) => InputPaused = pauseInput;

    public void ClearAttackInput()
    {
        primary.Clear();
        secondary.Clear();
    }

    /// <summary>
    /// Makes the up control count as held in this frame. Has no effect on a <see cref="PlayerInput"/>, which reads the player's devices
    /// instead.
    /// </summary>
    public void ForceUpHolding() => up.IsHeld = true;

    private bool IsHeld(CharacterControl control) => !InputPaused && control.IsHeld;
    private bool WasPressed(CharacterControl control) => !InputPaused && control.WasPressed;
}
