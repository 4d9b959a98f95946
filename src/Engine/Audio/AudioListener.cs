namespace CornerOffice.Engine;

/// <summary>The ears: sounds are near or far, left or right of them. Put it on the main camera.</summary>
public sealed class AudioListener : Behaviour
{
    /// <summary>How far before the object the ears are. A camera that looks on from a distance hears what it looks at.</summary>
    public float ahead;

    [PerRun] private static AudioListener? _current;

    /// <summary>Where the ears are; the origin when nobody listens.</summary>
    internal static (Vector3 position, Vector3 right) Ears
    {
        get
        {
            if (_current == null) return (Vector3.Zero, Vector3.Right);
            var place = _current.Transform;
            return (place.Position + place.Forward * _current.ahead, place.Right);
        }
    }

    protected override void OnEnable() => _current = this;

    protected override void OnDisable()
    {
        if (_current == this) _current = null;
    }
}
