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

    /// <summary>When <see cref="LastInput"/> last changed, in real time.</summary>
    public float LastInputChangedAt { get; private set; }

    /// <summary>What texts show the controls of: what was last used, or before anything was, the player's own pad.</summary>
    internal InputKind ShownInput => LastInput == InputKind.None && IncludedPads.Count > 0 ? InputKind.Gamepad : LastInput;

    internal Gamepad? ShownPad => LastPad ?? (IncludedPads.Count > 0 ? IncludedPads[0] : null);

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

    /// <summary>Stops listening for good.</summary>
    public void Dispose()
    {
        _all.Remove(this);
        GC.SuppressFinalize(this);
    }

    internal static void BeginFrame()
    {
        foreach (var set in _all)
            foreach (var action in set._actions) action.BeginFrame();
    }

    internal void Note(InputKind kind, Gamepad? pad)
    {
        LastPad = pad ?? LastPad;
        if (LastInput == kind) return;
        LastInput = kind;
        LastInputChangedAt = Time.RealNow;
    }
}
