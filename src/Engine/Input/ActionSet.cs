namespace CornerOffice.Engine;

/// <summary>What one player can do, whatever it is done with. A game derives from it and adds its actions.</summary>
public class ActionSet : IDisposable
{
    [PerRun] private static readonly List<ActionSet> _all = [];

    private readonly List<InputAction> _actions = [];

    public ActionSet() => _all.Add(this);

    public IReadOnlyList<InputAction> Actions => _actions;

    /// <summary>The only pads to listen to; empty for all. Keyboard and mouse are always heard.</summary>
    public List<Gamepad> IncludedPads { get; } = [];

    /// <summary>Pads not to listen to.</summary>
    public List<Gamepad> ExcludedPads { get; } = [];

    /// <summary>What the player last used.</summary>
    public InputKind LastInput { get; private set; }

    /// <summary>The pad the player last used.</summary>
    public Gamepad? LastPad { get; private set; }

    /// <summary>When the player last began to press or push anything, in real time.</summary>
    public float LastInputAt { get; private set; }

    /// <summary>When the player last pressed anything or still held it, in real time. It may be a key, a stick or the touch screen.</summary>
    public float LastTouchAt { get; private set; }

    /// <summary>When <see cref="LastInput"/> last changed, in real time.</summary>
    public float LastInputChangedAt { get; private set; }

    /// <summary>The player plays on a pad: texts go on showing its buttons, also while a friend presses the player's keys.</summary>
    public bool HasPadInHand { get; set; }

    /// <summary>Marks the player's keys in texts that show those of several.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// What texts show the controls of: what was last used, or before anything was, the player's own pad. Once the pad has
    /// gone, the keys are left.
    /// </summary>
    internal InputKind ShownInput => LastInput switch
    {
        InputKind.None or InputKind.Gamepad => ShownPad is null ? InputKind.Key : InputKind.Gamepad,
        InputKind.Key when HasPadInHand && ShownPad is not null => InputKind.Gamepad,
        _ => LastInput,
    };

    /// <summary>The pad that the player plays on; null for somebody at the keys.</summary>
    public Gamepad? PadInUse => LastInput == InputKind.Gamepad ? ShownPad : null;

    /// <summary>
    /// The last one, unless somebody else has it by now; or what came in its place when it was pulled out. A player with one in hand is
    /// shown that one, also while somebody else helps out with another.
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
    /// What texts that address the player show the controls of: this one's, unless nobody knows yet what the player will take up.
    /// </summary>
    public IReadOnlyList<ActionSet> Offers { get => field ??= [this]; set; }

    /// <summary>Grows with every change of what does what.</summary>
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

    /// <summary>Takes over what another set's player uses. Texts show its controls until the player uses something here.</summary>
    public void BeginLike(ActionSet other) => (LastInput, LastPad) = (other.ShownInput, other.ShownPad);

    /// <summary>Notes that the player touches something in this frame. It need not be one of the set's own controls.</summary>
    public void NoteTouch() => LastTouchAt = Time.RealNow;

    /// <summary>Stops listening for good.</summary>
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
                if (action.IsHeld) set.NoteTouch();
            }
        }
    }

    internal void Note(InputKind kind, Gamepad? pad)
    {
        LastInputAt = LastTouchAt = Time.RealNow;
        LastPad = pad ?? LastPad;
        if (LastInput == kind) return;
        LastInput = kind;
        LastInputChangedAt = Time.RealNow;
    }
}
