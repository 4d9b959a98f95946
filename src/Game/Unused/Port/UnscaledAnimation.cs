namespace CornerOffice.Port;

/// <summary>Plays its object's animation round and round in real time, also while the game stands still.</summary>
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
