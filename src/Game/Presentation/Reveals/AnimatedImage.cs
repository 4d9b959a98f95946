namespace CornerOffice.Presentation;

/// <summary>Plays an animation of sprites on the image of its object. It can stop at one frame until it is told to disappear.</summary>
public sealed class AnimatedImage : Flipbook
{
    [Authored] private Sprite[] _sprites = [];

    /// <summary>
    /// The index of the frame at which the animation stops until <see cref="Disappear"/> is called. With 0 or less, it doesn't stop.
    /// </summary>
    [Authored] private int _pauseOnFrame = -1;
    [Authored] private bool _destroyAtEnd;

    private bool _willPause;

    protected override int FrameCount => _sprites.Length;
    protected override int HeldFrame => _willPause ? _pauseOnFrame : base.HeldFrame;

    protected override void OnEnable() => _willPause |= _pauseOnFrame > 0;

    public void Display()
    {
        GameObject.SetActive(true);
        GoTo(0);
        _willPause |= _pauseOnFrame > 0;
    }

    /// <summary>Plays the rest of the frames, and then hides or destroys the object.</summary>
    public void Disappear() => _willPause = _loop = false;

    protected override void Show(int frame) => RequireComponent<Image>().Sprite = _sprites[frame];

    protected override void End()
    {
        if (_destroyAtEnd) base.End();
        else GameObject.SetActive(false);
    }
}
