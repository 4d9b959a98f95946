namespace CornerOffice.Presentation;

/// <summary>Makes the dashes of an outline run around it. The outline is a closed line whose material has a dashed texture.</summary>
public sealed class ScrollingShapeDash : Behaviour
{
    /// <summary>The speed, in dashes per second.</summary>
    [Authored] private float _scrollSpeed = 2;

    private LineRenderer _rect = null!;
    private float _scrollCounter;

    protected override void OnCreate() => _rect = RequireComponent<LineRenderer>();

    protected override void OnFrame()
    {
        _scrollCounter += _scrollSpeed * Time.Delta;
        _rect.Material.TextureOffset = new(_scrollCounter, 0);
    }
}
