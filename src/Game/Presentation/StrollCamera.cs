namespace CornerOffice.Presentation;

/// <summary>Walks along a floor with the arrow keys, or A and D.</summary>
public sealed class StrollCamera : Behaviour
{
    public float speed = 6;

    /// <summary>How quickly it starts and stops, in shares of its speed a second.</summary>
    public float ease = 6;

    /// <summary>The ends of its way.</summary>
    public Vector2 range = new(-8.6f, 8.6f);

    private float _pace;

    protected override void OnFrame()
    {
        _pace = Mathf.Lerp(_pace, Direction * speed, ease * Time.RealDelta);
        var position = Transform.LocalPosition;
        position.X = Mathf.Clamp(position.X + _pace * Time.RealDelta, range.X, range.Y);
        Transform.LocalPosition = position;
    }

    private static float Direction
    {
        get
        {
            var right = Input.IsHeld(Key.Right) || Input.IsHeld(Key.D) ? 1 : 0;
            var left = Input.IsHeld(Key.Left) || Input.IsHeld(Key.A) ? 1 : 0;
            return right - left;
        }
    }
}
