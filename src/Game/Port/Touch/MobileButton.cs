namespace CornerOffice.Port;

/// <summary>A button on the screen that the first player holds with a finger or the mouse.</summary>
public sealed class MobileButton : Behaviour, IPointerDownHandler, IPointerUpHandler
{
    public enum MyEnum
    {
        Jump,
        Use,
        Primary,
        Submit,
        Secondary,
        Pause,
        NextMove,
    }

    /// <summary>Real seconds for which a pause button ignores presses after it was released.</summary>
    private const float PauseBlockSeconds = 0.1f;

    public MyEnum kind;
    public Call[] onPressed = [];
    public Call[] onReleased = [];

    /// <summary>An animation that draws the player's attention to the button. <see cref="JoyManager.Offer"/> shows or hides both.</summary>
    public GameObject? Anim;

    /// <summary>Whether every press hides the button's canvas group.</summary>
    public bool isHX;

    /// <summary>Whether the first press hides <see cref="Anim"/>.</summary>
    public bool isHxBtn;

    /// <summary>Whether this is a pause button that was just released and ignores presses.</summary>
    [NotAuthored] public bool isPause;

    /// <summary>Seconds since the pause button was released.</summary>
    [NotAuthored] public float PauseT;

    public ControlState State { get; } = new();
    public bool IsPressed => State.IsHeld;
    public bool WasPressed => State.WasPressed;
    public bool WasReleased => State.WasReleased;

    protected override void OnEnable() => Register();
    protected override void OnDisable() => State.Show(isHeld: false);

    protected override void OnFrame()
    {
        if (!isPause) return;
        PauseT += Time.RealDelta;
        if (PauseT > PauseBlockSeconds) (isPause, PauseT) = (false, 0);
    }

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer)
    {
        Register();
        if (isPause) return;
        if (isHX) RequireComponent<CanvasGroup>().SetShown(false);
        if (isHxBtn && Anim != null) Anim.SetActive(false);
        isHxBtn = false;
        State.Show(isHeld: true);
        foreach (var call in onPressed) call.Invoke();
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent pointer)
    {
        State.Show(isHeld: false);
        if (kind == MyEnum.Pause) isPause = true;
        foreach (var call in onReleased) call.Invoke();
    }

    private void Register()
    {
        if (PlayerManager.Main is { } main) main.Input.RegisterButton(this);
    }
}
