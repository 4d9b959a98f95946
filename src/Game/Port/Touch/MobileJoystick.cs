namespace CornerOffice.Port;

/// <summary>The first player's stick on the touch screen. It moves to where the finger touches, and stays there.</summary>
public sealed class MobileJoystick : Behaviour, IPointerDownHandler, IDragHandler, IPointerUpHandler
{
    public RectTransform? touchArea;

    public RectTransform joystickBase = null!;

    /// <summary>The part of the stick that follows the finger. It is a child of the base.</summary>
    public RectTransform handle = null!;

    /// <summary>The greatest distance of the handle from the middle of the stick.</summary>
    public float maxOffset = 50;

    /// <summary>The fraction of <see cref="maxOffset"/>, from 0 to 1, that the handle must move before a direction counts.</summary>
    public float deadZone = 0.2f;

    private bool _isActive;

    /// <summary>The direction, with x to the right and y up. Its length is 1 at most.</summary>
    public Vector2 Direction { get; private set; }

    public ControlState Up { get; } = new();
    public ControlState Down { get; } = new();
    public ControlState Left { get; } = new();
    public ControlState Right { get; } = new();

    public bool IsUpPressed => Up.IsHeld;
    public bool IsDownPressed => Down.IsHeld;
    public bool IsLeftPressed => Left.IsHeld;
    public bool IsRightPressed => Right.IsHeld;
    public bool WasUpPressed => Up.WasPressed;
    public bool WasDownPressed => Down.WasPressed;
    public bool WasLeftPressed => Left.WasPressed;
    public bool WasRightPressed => Right.WasPressed;
    public bool WasUpReleased => Up.WasReleased;
    public bool WasDownReleased => Down.WasReleased;
    public bool WasLeftReleased => Left.WasReleased;
    public bool WasRightReleased => Right.WasReleased;

    protected override void OnEnable() => Register();
    protected override void OnDisable() => LetGo();

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        if (touchArea != null && !touchArea.ContainsScreenPoint(pointer.Position)) return;
        Register();
        _isActive = true;
        ((RectTransform)joystickBase.Parent!).ScreenToLocal(pointer.Position, out var place);
        joystickBase.AnchoredPosition = place;
        joystickBase.GameObject.SetActive(true);
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_isActive && joystickBase.ScreenToLocal(pointer.Position, out var offset))
            Deflect(Vector2.ClampMagnitude(offset, maxOffset) / maxOffset);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent pointer) => LetGo();

    private void LetGo()
    {
        if (_isActive) Deflect(Vector2.Zero);
        _isActive = false;
    }

    private void Deflect(Vector2 direction)
    {
        Direction = direction;
        handle.AnchoredPosition = direction * maxOffset;
        Up.Show(direction.Y > deadZone);
        Down.Show(direction.Y < -deadZone);
        Left.Show(direction.X < -deadZone);
        Right.Show(direction.X > deadZone);
    }

    private void Register()
    {
        if (PlayerManager.Main is { } main) main.Input.mobileJoystick = this;
    }
}
