namespace CornerOffice.Engine;

/// <summary>
/// The point of the parent's rectangle to which a rectangle is fixed, and from which it grows when its size changes. The Fill anchors
/// stretch the rectangle: along one edge of the parent, or over the whole parent.
/// </summary>
public enum Anchor
{
    Center,
    Left,
    Right,
    Top,
    Bottom,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
    Fill,
    FillLeft,
    FillRight,
    FillTop,
    FillBottom,
}

internal static class Anchors
{
    /// <summary>
    /// Returns the point of the rectangle that is fixed to the anchor, as fractions of the rectangle's size. For a Fill anchor, that is
    /// the middle of the edge, or of the whole rectangle.
    /// </summary>
    public static Vector2 Pivot(this Anchor anchor) => anchor switch
    {
        Anchor.Left or Anchor.FillLeft => new(0, 0.5f),
        Anchor.Right or Anchor.FillRight => new(1, 0.5f),
        Anchor.Top or Anchor.FillTop => new(0.5f, 1),
        Anchor.Bottom or Anchor.FillBottom => new(0.5f, 0),
        Anchor.TopLeft => new(0, 1),
        Anchor.TopRight => new(1, 1),
        Anchor.BottomLeft => new(0, 0),
        Anchor.BottomRight => new(1, 0),
        _ => new(0.5f, 0.5f),
    };

    public static Vector2 Min(this Anchor anchor) => anchor switch
    {
        Anchor.Fill or Anchor.FillLeft or Anchor.FillBottom => Vector2.Zero,
        Anchor.FillRight => Vector2.Right,
        Anchor.FillTop => Vector2.Up,
        _ => anchor.Pivot(),
    };

    public static Vector2 Max(this Anchor anchor) => anchor switch
    {
        Anchor.Fill or Anchor.FillRight or Anchor.FillTop => Vector2.One,
        Anchor.FillLeft => Vector2.Up,
        Anchor.FillBottom => Vector2.Right,
        _ => anchor.Pivot(),
    };
}
