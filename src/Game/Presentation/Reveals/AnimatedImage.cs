namespace CornerOffice.Presentation;

/// <summary>Plays a series of pictures on the image beside it. It can stop at one picture until it is told to disappear.</summary>
public sealed class AnimatedImage : Flipbook
{
    [Authored] private Sprite[] _sprites = [];

    /// <summary>
    /// The index of the picture at which the series stops until it is told to disappear. With 0 or less, it doesn't stop.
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

    /// <summary>Plays the rest of the pictures, and then hides or destroys the object.</summary>
    public void Disappear() => _willPause = _loop = false;

    protected override void Show(int frame) => RequireComponent<Image>().Sprite = _sprites[frame];

    protected override void End()
    {
        if (_destroyAtEnd) base.End();
        else GameObject.SetActive(false);
    }
}
