namespace CornerOffice.Engine;

/// <summary>
/// The actions of one player, on whatever device they are performed. A game derives a class from it and adds its actions.
/// </summary>
public class ActionSet : IDisposable
{
    [PerRun] private static readonly List<ActionSet> _all = [];

    private readonly List<InputAction> _actions = [];

    public ActionSet() => _all.Add(this);

    public IReadOnlyList<InputAction> Actions => _actions;

    /// <summary>
    /// The only pads that the set listens to. If the list is empty, the set listens to all pads except for the
    /// <see cref="ExcludedPads"/>. It always listens to keyboard and mouse.
    /// </summary>
    public List<Gamepad> IncludedPads { get; } = [];

    public List<Gamepad> ExcludedPads { get; } = [];

    /// <summary>The kind of device that the player used last.</summary>
    public InputKind LastInput { get; private set; }

    /// <summary>The pad that the player used last.</summary>
    public Gamepad? LastPad { get; private set; }

    /// <summary>When the player last began to press or push anything, in real time.</summary>
    public float LastInputAt { get; private set; }

    /// <summary>
    /// When the player last pressed or still held anything, in real time. This includes keys, sticks and the touch screen, but not the
    /// mouse, which anybody can reach.
    /// </summary>
    public float LastTouchAt { get; private set; }

    /// <summary>When <see cref="LastInput"/> last changed, in real time.</summary>
    public float LastInputChangedAt { get; private set; }

    /// <summary>
    /// Whether the player has a pad, and doesn't play with the keys instead. Texts then keep showing the pad's buttons, even while a friend
    /// presses the player's keys.
    /// </summary>
    public bool HasPadInHand { get; set; }

    /// <summary>The colour of the player's keys in texts that show the keys of several players.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// The kind of device whose controls are shown in texts for this player. It is the one that the player used last. But a player with
    /// <see cref="HasPadInHand"/> still sees the pad's buttons after using a key, and also after using the mouse if the player has used a
    /// pad before. If no device was used yet, or if the pad is gone, it is the player's own pad or, without one, the keyboard.
    /// </summary>
    public InputKind ShownInput => LastInput switch
    {
        InputKind.None or InputKind.Gamepad => ShownPad is null ? InputKind.Key : InputKind.Gamepad,
        InputKind.Key when HasPadInHand && ShownPad is not null => InputKind.Gamepad,
        InputKind.Mouse when HasPadInHand && LastPad is not null && ShownPad is not null => InputKind.Gamepad,
        _ => LastInput,
    };

    /// <summary>The pad that the player plays on, or null if the player last used another kind of device, or none yet.</summary>
    public Gamepad? PadInUse => LastInput == InputKind.Gamepad ? ShownPad : null;

    /// <summary>
    /// The pad whose buttons are shown in texts for this player. It is the last one that the player used, or null if somebody else has that
    /// pad by now. If that pad was unplugged, or with <see cref="HasPadInHand"/>, it is the player's own pad.
    /// </summary>
    internal Gamepad? ShownPad
    {
        get
        {
            if (HasPadInHand || LastPad is not { IsAttached: true }) return IncludedPads.Find(static pad => pad.IsAttached);
            return ListensTo(LastPad) ? LastPad : null;
        }
    }

    /// <summary>
    /// The sets whose controls are shown in texts for this player. Usually that is this set alone. There are several while nobody can
    /// know yet which device the player will take.
    /// </summary>
    public IReadOnlyList<ActionSet> Offers { get => field ??= [this]; set; }

    /// <summary>A number that grows with every change of the bindings.</summary>
    internal int Layout { get; set; }

    public InputAction Add(string name)
    {
        var action = new InputAction(this, name);
        _actions.Add(action);
        return action;
    }

    public InputAction? Find(string name)
    {
        foreach (var action in _actions)
            if (action.Name == name) return action;
        return null;
    }

    public bool ListensTo(Gamepad pad) =>
        !ExcludedPads.Contains(pad) && (IncludedPads.Count == 0 || IncludedPads.Contains(pad));

    /// <summary>Makes texts show the same controls as for another set, until something is used in this one.</summary>
    public void BeginLike(ActionSet other) => (LastInput, LastPad) = (other.ShownInput, other.ShownPad);

    /// <summary>Notes that the player touches something in this frame, even if no action of the set uses it.</summary>
    public void NoteTouch() => LastTouchAt = Time.RealNow;

    /// <summary>Makes the set ignore all devices from now on.</summary>
    public void Dispose()
    {
        _all.Remove(this);
        GC.SuppressFinalize(this);
    }

    internal static void BeginFrame()
    {
        foreach (var set in _all)
        {
            foreach (var action in set._actions)
            {
                action.BeginFrame();
                if (action.IsHeld && !action.IsMouseOnly) set.NoteTouch();
            }
        }
    }

    internal void Note(InputKind kind, Gamepad? pad)
    {
        LastInputAt = Time.RealNow;
        LastPad = pad ?? LastPad;
        if (LastInput == kind) return;
        LastInput = kind;
        LastInputChangedAt = Time.RealNow;
    }
}
