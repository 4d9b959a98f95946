namespace CornerOffice.Presentation;

/// <summary>Shows sprites one after the other on its object's sprite renderer.</summary>
public sealed class AnimatedSprite : Flipbook
{
    [Authored] private Sprite[] _sprites = [];

    protected override int FrameCount => _sprites.Length;

    protected override void Show(int frame) => RequireComponent<SpriteRenderer>().Sprite = _sprites[frame];
}
