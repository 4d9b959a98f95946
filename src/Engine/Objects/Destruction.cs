namespace CornerOffice.Engine;

/// <summary>The objects that are to be destroyed, and when.</summary>
internal static class Destruction
{
    [PerRun] private static readonly List<EngineObject> _leaving = [];
    [PerRun] private static readonly List<(EngineObject target, float time)> _later = [];

    public static void Schedule(EngineObject target, float delay)
    {
        if (delay > 0) _later.Add((target, Time.Now + delay));
        else _leaving.Add(target);
    }

    /// <summary>
    /// Destroys the objects that are due, at the end of a frame or physics step. Objects that are added meanwhile are destroyed, too.
    /// </summary>
    public static void CarryOut()
    {
        for (var i = _later.Count - 1; i >= 0; i--)
        {
            if (_later[i].time > Time.Now) continue;
            _leaving.Add(_later[i].target);
            _later.RemoveAt(i);
        }
        for (var i = 0; i < _leaving.Count; i++)
            if (_leaving[i] != null) _leaving[i].DestroyNow();
        _leaving.Clear();
    }
}
