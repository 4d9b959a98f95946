namespace CornerOffice.LevelBuilder;

/// <summary>
/// A piece that is stretched to fill a gap in a thin boundary wall. At a corner it shows only a post, because a wall would stick out past
/// the corner.
/// </summary>
public sealed class BoundaryWallFiller : Behaviour
{
    [Authored] private GameObject _wall = null!;
    [Authored] private GameObject _post = null!;

    public void ShowAsCorner(Vector3 corner)
    {
        _wall.SetActive(false);
        _post.Transform.Position = corner;
        _post.Transform.SetScaleX(1 / Transform.LocalScale.X);
        _post.SetActive(true);
    }
}
