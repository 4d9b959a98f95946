namespace CornerOffice.Presentation;

/// <summary>Words over a thing that moves: a wall or a door beside it would cut them, so they make room.</summary>
public sealed class ClearOfWalls : Behaviour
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
        Transform.Position = middle.PlusX(FindRoom(middle, Vector3.Right, halfWidth) - FindRoom(middle, Vector3.Left, halfWidth));
    }

    private static float FindRoom(Vector3 middle, Vector3 side, float wanted) =>
        Physics.Raycast(middle, side, out var wall, wanted, LayerMasks.Ground) ? wall.Distance : wanted;
}
