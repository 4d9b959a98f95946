namespace CornerOffice.Presentation;

/// <summary>Moves the texture of its renderer sideways, like a conveyor belt.</summary>
public sealed class ScrollMaterialUVs : Behaviour
{
    /// <summary>The speed, in texture widths per second.</summary>
    [Authored] private float _scrollSpeed = 2;

    private Renderer _renderer = null!;
    private float _x;

    protected override void OnCreate() => _renderer = RequireComponent<Renderer>();

    protected override void OnFrame()
    {
        _x += _scrollSpeed * Time.Delta;
        _renderer.Material.TextureOffset = new(_x, 0);
    }
}
