namespace CornerOffice.Presentation;

/// <summary>A flipbook on the sprite beside it.</summary>
public sealed class AnimatedSprite : Flipbook
{
    [Authored] private Sprite[] _sprites = [];

    protected override int FrameCount => _sprites.Length;

    protected override void Show(int frame) => RequireComponent<SpriteRenderer>().Sprite = _sprites[frame];
}
