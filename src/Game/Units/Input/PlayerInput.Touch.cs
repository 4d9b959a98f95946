namespace CornerOffice.Units;

/// <content>The controls on the touch screen. They work beside the player's keys or pad.</content>
public sealed partial class PlayerInput
{
    [NotAuthored] public MobileJoystick? mobileJoystick;
    [NotAuthored] public MobileButton? jumpButton;
    [NotAuthored] public MobileButton? UseButton;
    [NotAuthored] public MobileButton? PrimaryButton;
    [NotAuthored] public MobileButton? SubmitButton;
    [NotAuthored] public MobileButton? SecondaryButton;
    [NotAuthored] public MobileButton? PauseButton;
    [NotAuthored] public MobileButton? NextMoveButton;

    /// <summary>The state of a control that has no button on the screen: never held.</summary>
    private static readonly ControlState _untouched = new();

    private Vector2 TouchDirection => mobileJoystick != null ? mobileJoystick.Direction : Vector2.Zero;

    public void RegisterButton(MobileButton button)
    {
        switch (button.kind)
        {
            case MobileButton.MyEnum.Jump: jumpButton = button; break;
            case MobileButton.MyEnum.Use: UseButton = button; break;
            case MobileButton.MyEnum.Primary: PrimaryButton = button; break;
            case MobileButton.MyEnum.Submit: SubmitButton = button; break;
            case MobileButton.MyEnum.Secondary: SecondaryButton = button; break;
            case MobileButton.MyEnum.Pause: PauseButton = button; break;
            case MobileButton.MyEnum.NextMove: NextMoveButton = button; break;
        }
    }

    public void ForgetTouchControls()
    {
        mobileJoystick = null;
        jumpButton = UseButton = PrimaryButton = SubmitButton = SecondaryButton = PauseButton = NextMoveButton = null;
    }

    private ControlState OnScreen(EControl control) => control switch
    {
        EControl.Left when mobileJoystick != null => mobileJoystick.Left,
        EControl.Right when mobileJoystick != null => mobileJoystick.Right,
        EControl.Up when mobileJoystick != null => mobileJoystick.Up,
        EControl.Down when mobileJoystick != null => mobileJoystick.Down,
        EControl.Jump when jumpButton != null => jumpButton.State,
        EControl.Use when UseButton != null => UseButton.State,
        EControl.Primary when PrimaryButton != null => PrimaryButton.State,
        EControl.Submit when SubmitButton != null => SubmitButton.State,
        EControl.Secondary when SecondaryButton != null => SecondaryButton.State,
        EControl.Pause when PauseButton != null => PauseButton.State,
        EControl.SwitchWeaponRight when NextMoveButton != null => NextMoveButton.State,
        _ => _untouched,
    };
}
