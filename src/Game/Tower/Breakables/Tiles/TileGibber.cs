namespace CornerOffice.Tower;

/// <summary>A floor tile that can be replaced by its pieces.</summary>
public sealed class TileGibber : Behaviour
{
    [Authored] private Rigidbody[] _giblets = [];
    [Authored] private Collider _collider = null!;
    [Authored] private Renderer _renderer = null!;

    public bool IsWhole => _collider.Enabled;

    /// <summary>Replaces the tile with its pieces. They stay in place until something throws them.</summary>
    public void BreakApart()
    {
        _renderer.GameObject.SetActive(false);
        _collider.Enabled = false;
        foreach (var giblet in _giblets)
        {
            giblet.IsKinematic = true;
            giblet.GameObject.SetActive(true);
        }
    }
}
