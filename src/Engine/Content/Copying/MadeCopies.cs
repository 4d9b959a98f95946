namespace CornerOffice.Engine;

/// <summary>
/// Maps each original to its copy while a group of objects is copied. With it, references between the originals become references between
/// the copies.
/// </summary>
internal sealed class MadeCopies
{
    private static readonly Stack<MadeCopies> _idle = new();

    private readonly Dictionary<EngineObject, EngineObject> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(EngineObject from, EngineObject to, CopyPlan plan)> _unfilled = [];

    public static MadeCopies Rent() => _idle.Count > 0 ? _idle.Pop() : new();

    public void Return()
    {
        _copies.Clear();
        _unfilled.Clear();
        _idle.Push(this);
    }

    public void Add(EngineObject original, EngineObject copy) => _copies.Add(original, copy);

    /// <summary>Returns a new object of the same class. Its authored fields are filled by <see cref="FillAll"/>.</summary>
    public EngineObject CreateLike(EngineObject original)
    {
        var plan = CopyPlan.Of(original.GetType());
        var copy = (EngineObject)plan.Create();
        _copies.Add(original, copy);
        _unfilled.Add((original, copy, plan));
        return copy;
    }

    public void FillAll()
    {
        foreach (var (from, to, plan) in _unfilled) plan.CopyFields(from, to, this);
    }

    /// <summary>
    /// Returns the copy of <paramref name="reference"/> if that object belongs to the copied group, or else <paramref name="reference"/>
    /// itself.
    /// </summary>
    public T Follow<T>(T reference) where T : EngineObject? =>
        reference is not null && _copies.TryGetValue(reference, out var copy) ? (T)copy : reference;
}
