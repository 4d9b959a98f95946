namespace CornerOffice.Units;

public sealed partial class PlayerInput
{
    private static readonly EControl[] _directions = [EControl.Left, EControl.Right, EControl.Up, EControl.Down];

    public override bool HoldingAnyDirection() => HoldingLeft() || HoldingRight() || HoldingUp() || HoldingDown();
    public override bool HoldingLeft() => IsHeld(EControl.Left);
    public override bool HoldingRight() => IsHeld(EControl.Right);
    public override bool HoldingLeftOrRight() => HoldingLeft() != HoldingRight();
    public override bool HoldingUp() => IsHeld(EControl.Up);
    public override bool HoldingDown() => IsHeld(EControl.Down);
    public override bool HoldingPrimary() => IsHeld(EControl.Primary);
    public override bool HoldingSecondary() => IsHeld(EControl.Secondary);
    public override bool HoldingUse() => IsHeld(EControl.Use);
    public override bool HoldingJump() => IsHeld(EControl.Jump);
    public override bool HoldingSwitchMoveLeft() => IsHeld(EControl.SwitchWeaponLeft);
    public override bool HoldingSwitchMoveRight() => IsHeld(EControl.SwitchWeaponRight);

    public override bool PressLeft() => WasPressed(EControl.Left);
    public override bool PressRight() => WasPressed(EControl.Right);
    public override bool PressUp() => WasPressed(EControl.Up);
    public override bool PressDown() => WasPressed(EControl.Down);
    public override bool PressPrimary() => WasPressed(EControl.Primary);
    public override bool PressSecondary() => WasPressed(EControl.Secondary);
    public override bool PressUse() => WasPressed(EControl.Use);
    public override bool PressJump() => WasPressed(EControl.Jump);
    public override bool PressSwitchMoveLeft() => WasPressed(EControl.SwitchWeaponLeft);
    public override bool PressSwitchMoveRight() => WasPressed(EControl.SwitchWeaponRight);
    public override bool PressSubmit() => WasPressed(EControl.Submit);
    public override bool PressPause() => WasPressed(EControl.Pause);

    // These differ from the base class: a key that has been held since before a pause doesn't count as pressed.
    public override bool PressPrimaryFixedUpdate() => PressPrimary();
    public override bool PressSecondaryFixedUpdate() => PressSecondary();
    public override bool PressUseFixedUpdate() => PressUse();
    public override bool PressJumpFixedUpdate() => PressJump();

    public override bool ReleaseSecondary() => WasReleased(EControl.Secondary);
    public override bool ReleaseUse() => WasReleased(EControl.Use);

    // Menus react even while the input is paused. A direction that is held repeats.
    public bool PressLeftForUI() => IsMeantByAny(static input => input.WasPressedOrRepeated(EControl.Left));
    public bool PressRightForUI() => IsMeantByAny(static input => input.WasPressedOrRepeated(EControl.Right));
    public bool PressUpForUI() => IsMeantByAny(static input => input.WasPressedOrRepeated(EControl.Up));
    public bool PressDownForUI() => IsMeantByAny(static input => input.WasPressedOrRepeated(EControl.Down));
    public bool PressSubmitForUI() => IsMeantByAny(static input => input.WasPressedEvenIfPaused(EControl.Submit));
    public bool PressUseForUI() => IsMeantByAny(static input => input.WasPressedEvenIfPaused(EControl.Use));
    public bool HoldingAnyDirectionForUI() => IsMeantByAny(static input => input.ControlSet.IsAnyDirectionHeld);
    public bool PressPauseForUI() => WasPressedEvenIfPaused(EControl.Pause);

    /// <summary>Returns whether the player closes a menu, with the pause control or with a pad's secondary button.</summary>
    public bool PressPauseOrBackForUI() =>
        IsMeantByAny(static input => input.PressPauseForUI() || (input.GamePadInUse && input.ControlSet[EControl.Secondary].WasPressed));

    /// <summary>
    /// Returns whether the player goes back, with a pad's secondary button or with the pause key. Unlike
    /// <see cref="PressPauseOrBackForUI"/>, it ignores the player while the input is paused.
    /// </summary>
    public bool PressGamepadBackOrKeyboardEscape() =>
        IsMeantByAny(static input => input.GamePadInUse ? input.PressSecondary() : input.PressPause());

    /// <summary>Whether a key, a button, a stick or a finger of the player is held. The mouse doesn't count.</summary>
    public bool IsTouched => ControlSet.LastTouchAt == Time.RealNow;

    /// <summary>
    /// Stops held directions from repeating in menus, so that the cursor of a player who was running when a menu opened doesn't run on
    /// through it.
    /// </summary>
    public void StopRepeatingDirections()
    {
        foreach (var direction in _directions) ControlSet[direction].StopRepeating();
    }

    public static bool AnyPlayerPressesPause(bool gamePadOnly, bool keyboardOnly) =>
        AnyPlayer(static input => input.PressPause(), gamePadOnly, keyboardOnly);

    public static bool AnyPlayerPressesPrimary(bool gamePadOnly, bool keyboardOnly) =>
        AnyPlayer(static input => input.PressPrimary(), gamePadOnly, keyboardOnly);

    public static bool AnyPlayerPressesUse(bool gamePadOnly, bool keyboardOnly) =>
        AnyPlayer(static input => input.PressUse(), gamePadOnly, keyboardOnly);

    /// <summary>Returns whether a player releases the Use control, in spite of the method's name.</summary>
    public static bool AnyPlayerReleasesMelee(bool gamePadOnly, bool keyboardOnly) =>
        AnyPlayer(static input => input.ReleaseUse(), gamePadOnly, keyboardOnly);

    public static bool AnyPlayerPressesSubmit(bool gamePadOnly, bool keyboardOnly) =>
        AnyPlayer(static input => input.PressSubmit(), gamePadOnly, keyboardOnly);

    public static bool AnyPlayerPressesSecondaryFire(bool mustBeAlive, bool gamePadOnly, bool keyboardOnly) =>
        mustBeAlive
            ? AnyPlayer(static input => input.HeroIsAlive && input.PressSecondary(), gamePadOnly, keyboardOnly)
            : AnyPlayer(static input => input.PressSecondary(), gamePadOnly, keyboardOnly);

    /// <summary>Nothing in the game calls this. A page that can be left also asks whether it already listens to the player.</summary>
    public static bool AnyPlayerPressesGamepadBackOrKeyboardEscape() =>
        AnyPlayer(static input => input.PressGamepadBackOrKeyboardEscape(), gamePadOnly: false, keyboardOnly: false);

    public static bool AnyPlayerPressesPauseOrBack() =>
        AnyPlayer(static input => input.PressPauseOrBackForUI(), gamePadOnly: false, keyboardOnly: false);

    private bool HeroIsAlive => _associatedPlayer != null && _associatedPlayer.HasLivingHero;

    private static bool AnyPlayer(Func<PlayerInput, bool> asks, bool gamePadOnly, bool keyboardOnly)
    {
        foreach (var player in PlayerManager.AllPlayers)
        {
            var input = player.Input;
            var isHeard = input.GamePadInUse ? !keyboardOnly : !gamePadOnly;
            if (isHeard && asks(input)) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns whether the condition is true for any player whose menu input counts as this player's. See <see cref="MeantInMenus"/>.
    /// </summary>
    private bool IsMeantByAny(Func<PlayerInput, bool> asks)
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.MeantInMenus == this && asks(player.Input)) return true;
        return false;
    }

    private bool IsHeld(EControl control) => !InputPaused && (ControlSet[control].IsHeldInPlay || OnScreen(control).IsHeldInPlay);
    private bool WasPressed(EControl control) => !InputPaused && WasPressedEvenIfPaused(control);
    private bool WasReleased(EControl control) => !InputPaused && (ControlSet[control].WasReleased || OnScreen(control).WasReleased);
    private bool WasPressedEvenIfPaused(EControl control) => ControlSet[control].WasPressed || OnScreen(control).WasPressed;
    private bool WasPressedOrRepeated(EControl control) => ControlSet[control].WasPressedOrRepeated || OnScreen(control).WasPressed;
}
