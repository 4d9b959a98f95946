namespace CornerOffice.Presentation;

/// <summary>The city far behind the tower. Some colour profiles make it fade away for good.</summary>
public sealed class BackgroundBuildingSprites : SingletonBehaviour<BackgroundBuildingSprites>
{
    [Authored] private SpriteRenderer[] _spriteRenderers = [];

    private bool _fading;
    private float _fadeCounter = 1;

    protected override void OnFrame()
    {
        if (!_fading || _fadeCounter <= 0) return;
        _fadeCounter = Mathf.Clamp01(_fadeCounter - Time.Delta);
        foreach (var sprite in _spriteRenderers) sprite.Color = sprite.Color.WithAlpha(_fadeCounter);
    }

    public void Fade() => _fading = true;
}
