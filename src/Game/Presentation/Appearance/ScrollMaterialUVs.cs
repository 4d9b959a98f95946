namespace CornerOffice.Presentation;

/// <summary>Slides the texture of its renderer sideways, like a conveyor's belt.</summary>
public sealed class ScrollMaterialUVs : Behaviour
{
    /// <summary>In widths of the texture a second.</summary>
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
