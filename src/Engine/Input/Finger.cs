namespace CornerOffice.Engine;

/// <summary>A finger on a touch screen. There are <see cref="MaxFingers"/> of these objects, which are reused for later touches.</summary>
internal sealed class Finger
{
    public const int MaxFingers = 10;

    [PerRun] private static Finger[]? _all;
    [PerRun] private static bool _hasAnyTouched;

    private ulong? _id;
    private Vector2 _nextPosition;

    public static Finger[] All => _all ??= [.. Enumerable.Range(0, MaxFingers).Select(static _ => new Finger())];

    public static bool WasAnyPutDown => _hasAnyTouched && Array.Exists(All, static finger => finger.Touch.WasPressed);

    public static bool IsAnyDown => _hasAnyTouched && Array.Exists(All, static finger => finger.Touch.IsHeld);

    public ControlState Touch { get; } = new();

    /// <summary>The position in pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; private set; }

    public Vector2 Delta { get; private set; }

    /// <summary>Puts a finger down or moves it. If all objects are in use, the finger is ignored.</summary>
    public static void Put(ulong id, Vector2 position)
    {
        if ((Find(id) ?? Array.Find(All, static finger => finger._id is null && finger.Touch.IsAtRest)) is not { } finger) return;
        if (finger._id is null) finger.Position = position;
        finger._id = id;
        finger._nextPosition = position;
        _hasAnyTouched = true;
        finger.Touch.Write(1);
    }

    public static void Lift(ulong id)
    {
        if (Find(id) is not { } finger) return;
        finger._id = null;
        finger.Touch.Write(0);
    }

    public static void LiftAll()
    {
        foreach (var finger in All)
            if (finger._id is { } id) Lift(id);
    }

    public static bool IsDown(ulong id) => Find(id) is not null;

    public static void BeginFrame()
    {
        if (!_hasAnyTouched) return;
        foreach (var finger in All)
        {
            finger.Touch.BeginFrame();
            finger.Delta = finger._nextPosition - finger.Position;
            finger.Position = finger._nextPosition;
        }
    }

    private static Finger? Find(ulong id) => Array.Find(All, finger => finger._id == id);
}
