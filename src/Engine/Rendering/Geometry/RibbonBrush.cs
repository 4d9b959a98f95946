namespace CornerOffice.Engine;

/// <summary>Draws a ribbon from point to point.</summary>
internal struct RibbonBrush(Effects effects, Material material, bool glows)
{
    private Vector3 _from;
    private Vector3 _side;
    private Color _color;
    private float _place;
    private bool _isDrawing;

    /// <summary>
    /// Continues the ribbon to a point. The first call only sets where the ribbon begins. The place is the point's position along the
    /// ribbon, 0 to 1, and decides which part of the image is shown.
    /// </summary>
    public void MoveTo(Vector3 point, Vector3 along, float width, float place, Color color)
    {
        var side = effects.Across(point, along) * (width / 2);
        color *= material.color;
        place = place * material.TextureScale.X + material.TextureOffset.X;
        if (_isDrawing)
        {
            var shape = material.texture == null ? EffectShape.Ribbon : EffectShape.Image;
            var lower = material.texture == null ? -1 : 0;
            effects.Quad(_from - _side, point - side, point + side, _from + _side, new(_place, lower, place, 1), shape, _color, color,
                glows);
        }
        (_from, _side, _color, _place, _isDrawing) = (point, side, color, place, true);
    }
}
