namespace CornerOffice.LevelBuilder;

/// <summary>The filler of a thin boundary wall. Beyond a corner it shows only a post, because a long wall would lead to nothing.</summary>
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
