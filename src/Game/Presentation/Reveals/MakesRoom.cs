namespace CornerOffice.Presentation;

/// <summary>
/// Shifts a text that floats over a moving object, so that walls and doors don't cut the text off, and it doesn't cover a prompt with a
/// key.
/// </summary>
public sealed class MakesRoom : Behaviour
{
    private const float Margin = 0.2f;

    [Authored] private TextMesh _words = null!;

    private Vector3 _place;

    protected override void OnCreate() => _place = Transform.LocalPosition;

    protected override void OnLateFrame()
    {
        if (!_words.GameObject.ActiveInHierarchy) return;
        var middle = Transform.Parent!.TransformPoint(_place);
        var halfWidth = _words.Dimensions.X * Transform.LossyScale.X / 2 + Margin;
        middle.X += FindRoom(middle, Vector3.Right, halfWidth) - FindRoom(middle, Vector3.Left, halfWidth);
        Transform.Position = middle.WithY(FindHeight(middle, halfWidth));
    }

    private static float FindRoom(Vector3 middle, Vector3 side, float wanted) =>
        Physics.Raycast(middle, side, out var wall, wanted, LayerMasks.Ground) ? wall.Distance : wanted;

    /// <summary>
    /// Returns the height for the words. If a prompt is in the way, the words move above or below the prompt, whichever is nearer.
    /// </summary>
    private float FindHeight(Vector3 middle, float halfWidth)
    {
        var halfHeight = _words.Dimensions.Y * Transform.LossyScale.Y / 2;
        foreach (var prompt in KeptInSight.Shown)
        {
            if (prompt.GivesWay || !prompt.TryGetComponent<TextMesh>(out var text)) continue;
            var taken = text.Bounds;
            var (x, y) = (MathF.Abs(taken.Center.X - middle.X), middle.Y - taken.Center.Y);
            var room = taken.Extents.Y + halfHeight;
            if (x < taken.Extents.X + halfWidth && MathF.Abs(y) < room) return taken.Center.Y + (y > 0 ? room : -room);
        }
        return middle.Y;
    }
}
