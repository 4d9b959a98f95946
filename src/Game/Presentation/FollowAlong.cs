namespace CornerOffice.Presentation;

/// <summary>Goes along a floor beside somebody.</summary>
public sealed class FollowAlong : Behaviour
{
    public Transform target = null!;

    /// <summary>How quickly it catches up, in shares of the way a second.</summary>
    public float ease = 5;

    /// <summary>The ends of its way.</summary>
    public Vector2 range = new(-8.6f, 8.6f);

    protected override void OnLateFrame()
    {
        var position = Transform.Position;
        position.X = Mathf.Lerp(position.X, Mathf.Clamp(target.Position.X, range.X, range.Y), ease * Time.Delta);
        Transform.Position = position;
    }
}
