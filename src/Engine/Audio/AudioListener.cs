namespace CornerOffice.Engine;

/// <summary>The ears: sounds are near or far, left or right of them. Where there is none, the main camera listens.</summary>
public sealed class AudioListener : Behaviour
{
    /// <summary>How far before the object the ears are. A camera that looks on from a distance hears what it looks at.</summary>
    public float ahead;

    [PerRun] private static AudioListener? _current;

    internal static (Vector3 position, Vector3 right) Ears
    {
        get
        {
            if (_current != null) return At(_current.Transform, _current.ahead);
            return Camera.Main is { } camera ? At(camera.Transform, 0) : (Vector3.Zero, Vector3.Right);
        }
    }

    protected override void OnEnable() => _current = this;

    protected override void OnDisable()
    {
        if (_current == this) _current = null;
    }

    private static (Vector3, Vector3) At(Transform place, float ahead) => (place.Position + place.Forward * ahead, place.Right);
}
