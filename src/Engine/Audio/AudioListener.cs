namespace CornerOffice.Engine;

/// <summary>The ears: sounds are near or far, left or right of them. Where there is none, the main camera listens.</summary>
public sealed class AudioListener : Behaviour
{
    /// <summary>How deep in the scene the ears are. However far a camera steps back, what it looks at stays as near to the ear.</summary>
    public float? depth;

    [PerRun] private static AudioListener? _current;

    internal static (Vector3 position, Vector3 right) Ears
    {
        get
        {
            if (_current != null) return At(_current.Transform, _current.depth);
            return Camera.Main is { } camera ? At(camera.Transform, null) : (Vector3.Zero, Vector3.Right);
        }
    }

    protected override void OnEnable() => _current = this;

    protected override void OnDisable()
    {
        if (_current == this) _current = null;
    }

    private static (Vector3, Vector3) At(Transform place, float? depth)
    {
        var position = place.Position;
        return (new(position.X, position.Y, depth ?? position.Z), place.Right);
    }
}
