namespace CornerOffice.Engine;

/// <summary>A pad, with the state of its controls in this frame.</summary>
public sealed class Gamepad
{
    private const float DeadZone = 0.2f;
    private const float TriggerDeadZone = 0.1f;
    private const float FullPush = 0.95f;

    [PerRun] private static readonly List<Gamepad> _attached = [];

    private readonly Controls _controls = new((int)GamepadControl.RightStickUp + 1);

    /// <summary>Controls that were held when the window lost the focus. They count again once they have been released.</summary>
    private readonly HashSet<GamepadControl> _ignored = [];

    /// <summary>The serial number of this pad, or null when it has none.</summary>
    private readonly string? _serial;

    internal Gamepad(string name, GamepadStyle style, string? serial = null) => (Name, Style, _serial) = (name, style, serial);

    /// <summary>The pads that are plugged in, in the order in which they came.</summary>
    public static IReadOnlyList<Gamepad> Attached => _attached;

    /// <summary>Raised when a pad was plugged in or unplugged. <see cref="IsAttached"/> tells which.</summary>
    [PerRun] public static Action<Gamepad>? AttachedChanged;

    public string Name { get; }
    public GamepadStyle Style { get; }
    public bool IsAttached => _attached.Contains(this);

    /// <summary>
    /// Returns whether this is the same pad as one that was there before. Two pads without serial numbers count as the same if they have
    /// the same name.
    /// </summary>
    public bool IsSamePadAs(Gamepad before) => Name == before.Name && _serial == before._serial;

    public Vector2 LeftStick => Stick(GamepadControl.LeftStickLeft);

    /// <summary>
    /// Whether a button was pressed in this frame. Sticks and triggers don't count, because worn ones move by themselves.
    /// </summary>
    public bool WasAnyButtonPressed
    {
        get
        {
            for (var button = GamepadControl.South; button <= GamepadControl.DPadRight; button++)
                if (WasPressed(button)) return true;
            return false;
        }
    }

    public bool IsHeld(GamepadControl control) => _controls[(int)control].IsHeld;
    public bool WasPressed(GamepadControl control) => _controls[(int)control].WasPressed;
    public bool WasReleased(GamepadControl control) => _controls[(int)control].WasReleased;

    /// <summary>Returns how far a control is pushed, from 0 to 1.</summary>
    public float ValueOf(GamepadControl control) => _controls[(int)control].Value;

    /// <summary>Returns what is printed on a control. The lower button, for example, is A on one pad and Cross on another.</summary>
    public string LabelOf(GamepadControl control) => GamepadLabels.Of(Style, control);

    public override string ToString() => Name;

    internal void Attach()
    {
        _attached.Add(this);
        Log.Info($"Gamepad attached: {Name} ({Style})");
        AttachedChanged?.Invoke(this);
    }

    internal void Detach()
    {
        _attached.Remove(this);
        _controls.Clear();
        Log.Info($"Gamepad detached: {Name}");
        AttachedChanged?.Invoke(this);
    }

    /// <summary>
    /// Stores how far a control is pushed. Small values of a trigger count as 0, because a worn one trembles while nobody touches it.
    /// </summary>
    internal void Write(GamepadControl control, float value)
    {
        if (control is GamepadControl.LeftTrigger or GamepadControl.RightTrigger)
            value = Mathf.InverseLerp(TriggerDeadZone, FullPush, value);
        if (value > 0 && _ignored.Contains(control)) return;
        _ignored.Remove(control);
        _controls[(int)control].Write(value);
    }

    /// <summary>
    /// Ignores all controls that are held now until they have been released. Without this, a stick that is still pushed would count again
    /// with its next movement.
    /// </summary>
    internal void LetGo()
    {
        for (var control = GamepadControl.South; control <= GamepadControl.RightStickUp; control++)
            if (ValueOf(control) > 0) _ignored.Add(control);
        _controls.Release();
    }

    /// <summary>
    /// Stores the position of a stick, from -1 to 1 on each axis. Positions near the middle count as 0. <paramref name="left"/> is the
    /// first of the stick's four controls, which are left, right, down and up.
    /// </summary>
    internal void WriteStick(GamepadControl left, Vector2 stick)
    {
        var length = stick.Magnitude;
        var pushed = length == 0 ? stick : stick * (Mathf.InverseLerp(DeadZone, FullPush, length) / length);
        Write(left, MathF.Max(0, -pushed.X));
        Write(left + 1, MathF.Max(0, pushed.X));
        Write(left + 2, MathF.Max(0, -pushed.Y));
        Write(left + 3, MathF.Max(0, pushed.Y));
    }

    internal static void BeginFrame()
    {
        foreach (var pad in _attached) pad._controls.BeginFrame();
    }

    private Vector2 Stick(GamepadControl left) =>
        new(ValueOf(left + 1) - ValueOf(left), ValueOf(left + 3) - ValueOf(left + 2));
}
