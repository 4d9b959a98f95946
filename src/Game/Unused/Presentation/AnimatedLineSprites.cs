namespace CornerOffice.Presentation;

/// <summary>Shows textures one after the other on its object's renderer.</summary>
public sealed class AnimatedLineSprites : Flipbook
{
    [Authored] private Texture[] _frames = [];

    protected override int FrameCount => _frames.Length;

    protected override int ChooseFirstFrame() => _loop ? Random.Range(0, FrameCount) : base.ChooseFirstFrame();

    protected override void Show(int frame) => RequireComponent<Renderer>().Material.texture = _frames[frame];
}
