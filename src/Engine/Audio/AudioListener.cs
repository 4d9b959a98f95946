namespace CornerOffice.Engine;

/// <summary>
/// The position from which sounds are heard: it decides how loud they are and from which side they come. Without a listener, the main
/// camera's position counts.
/// </summary>
public sealed class AudioListener : Behaviour
{
    /// <summary>
    /// The z position of the listener, or null to use its object's. With a fixed value, sounds stay as loud as before when the camera
    /// moves back.
    /// </summary>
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
