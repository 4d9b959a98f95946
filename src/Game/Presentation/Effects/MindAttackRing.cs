/*
 * Grows and fades one sprite each frame until its alpha reaches zero, then destroys the object.
 * Setup puts the mask on a storey and the ring at a point, and ShowSize turns the current size
 * into sprite and transform dimensions for both Setup and OnFrame.
 */
namespace CornerOffice.Presentation;

/// <summary>A ring that spreads over one storey, faster and faster, and fades.</summary>
public sealed class MindAttackRing : Behaviour
{
    /// <summary>The size above which the ring only grows wider, and not higher.</summary>
    private const float FullSize = 10.24f;

    private const float StoreyHeight = FloorHolder.StoreyHeight;

    [Authored] private Transform _maskTransform = null!;
    [Authored] private Transform _ringTransform = null!;
    [Authored] private SpriteRenderer _ring = null!;
    [Authored] private float _ringSize = 0.5f;
    [Authored] private float _growthSpeed = 4;
    [Authored] private float _fadeSpeed = 1;

    protected override void OnFrame()
    {
        // Growth speeds up with size: with the default speed, 5.2 units a second at size 0.5, but
        // 16 at size 5.
        _ringSize += Time.Delta * _growthSpeed * (1 + 0.6f * _ringSize);
        ShowSize();
        _ring.Color = _ring.Color.WithAlpha(_ring.Color.A - _fadeSpeed * Time.Delta);
        if (_ring.Color.A <= 0) Destroy(GameObject);
    }

    public void Setup(Vector3 pos, int floor)
    {
        _maskTransform.Position = new(0, floor * StoreyHeight + 1.5f, 0);
        _ringTransform.Position = pos;
        ShowSize();
    }

    private void ShowSize()
    {
        _ring.Size = new(MathF.Max(_ringSize, FullSize), FullSize);
        _ringTransform.LocalScale = Vector3.One * MathF.Min(_ringSize / FullSize, 1);
    }
}
