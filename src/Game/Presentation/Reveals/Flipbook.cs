namespace CornerOffice.Presentation;

/// <summary>Plays the frames of an animation, in game time.</summary>
public abstract class Flipbook : Behaviour
{
    private const int EarlyFrames = 3;

    /// <summary>Seconds for each frame.</summary>
    [Authored] private float _frameRate = 0.016667f;

    [Authored] protected bool _loop;

    private int _frame;
    private float _counter;

    protected abstract int FrameCount { get; }

    /// <summary>The animation waits at the frame with this index until the value changes. By default, it never waits.</summary>
    protected virtual int HeldFrame => int.MaxValue;

    protected override void OnCreate() => GoTo(ChooseFirstFrame());

    protected override void OnFrame()
    {
        for (_counter += Time.Delta; _frameRate > 0 && _counter > _frameRate;)
        {
            _counter -= _frameRate;
            var next = _loop ? (_frame + 1) % FrameCount : _frame + 1;
            if (Math.Min(next, HeldFrame) >= FrameCount)
            {
                End();
                return;
            }
            GoTo(Math.Min(next, HeldFrame));
        }
    }

    /// <summary>
    /// Returns the index of the frame to start with. If each frame of the animation lasts for two game frames at most, this is a random
    /// early one, so that several copies don't look the same.
    /// </summary>
    protected virtual int ChooseFirstFrame() => Time.Delta >= _frameRate / 2 ? Random.Range(0, Math.Min(EarlyFrames, FrameCount)) : 0;

    protected abstract void Show(int frame);

    protected virtual void End() => Destroy(GameObject);

    protected void GoTo(int frame) => Show(_frame = frame);
}
