namespace CornerOffice.Playtest;

/// <summary>Reads a menu, then presses one control at a time, and waits for the effect.</summary>
internal abstract class MenuMind(Seat seat, float readingSeconds) : IMind
{
    private const float SecondsBetweenPresses = Eyes.ReactionSeconds + 0.15f;

    private float _nextPress = Time.RealNow + readingSeconds;

    protected Seat Seat => seat;

    /// <summary>Returns whether a control, or an object that contains it, has this name.</summary>
    public static bool IsNamed(Selectable control, string name) => MenuHands.PathOf(control).Split('/').Contains(name);

    public virtual void Act(Sight sight)
    {
        if (Time.RealNow < _nextPress || seat.Player is null || Choose(sight) is not { } control) return;
        seat.Controller.Tap(control);
        AwaitEffect();
    }

    protected void AwaitEffect() => _nextPress = Time.RealNow + SecondsBetweenPresses;

    /// <summary>Returns what to press next; null to wait.</summary>
    protected abstract EControl? Choose(Sight sight);

    protected static IEnumerable<Selectable> ControlsIn(Sight sight) => sight.Controls.Where(static control => control != null);
    protected static Selectable? Find(Sight sight, string name) => ControlsIn(sight).FirstOrDefault(control => IsNamed(control, name));

    protected Selectable? CursorIn(Sight sight) => sight.Cursors[seat.Index].OrNull();

    /// <summary>Returns the next press on the way to a control, and once the cursor is there, the press that chooses it.</summary>
    protected EControl? Click(Sight sight, Selectable? control)
    {
        if (control == null || CursorIn(sight) is not { } cursor) return null;
        return cursor == control ? EControl.Submit : MenuHands.FindFirstStep(cursor, control);
    }

    /// <summary>
    /// Returns the next press on the way to the control of this name. If the menu has none, the tester is on the wrong screen, and goes
    /// back.
    /// </summary>
    protected EControl? ClickOrBackOut(Sight sight, string name)
    {
        if (Find(sight, name) is { } control) return Click(sight, control);
        return sight.Controls.Length > 0 ? EControl.Pause : null;
    }
}
