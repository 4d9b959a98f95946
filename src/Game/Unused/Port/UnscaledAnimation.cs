namespace CornerOffice.Port;

/// <summary>Repeats its object's animation in real time, even while the game is paused.</summary>
public sealed class UnscaledAnimation : Behaviour
{
    private Animation _animation = null!;

    protected override void OnCreate()
    {
        _animation = RequireComponent<Animation>();
        _animation.UsesRealTime = true;
    }

    protected override void OnFrame()
    {
        if (!_animation.IsPlaying) _animation.Play();
    }
}
