namespace CornerOffice.Character;

/// <summary>Stops the physics of a prop while it is out of view.</summary>
public sealed class SetKinematicOffScreen : Behaviour
{
    private const float Interval = 0.2f;

    /// <summary>Seconds at the start in which the bodies can't move.</summary>
    public float delay = 0.33f;

    [Authored] private bool _freezeWhenPaused;

    private Rigidbody[] _rigidbodies = [];
    private float _counter;

    protected override void OnCreate()
    {
        _rigidbodies = GetComponentsInChildren<Rigidbody>(true);
        if (delay > 0) SetKinematic(true);
    }

    protected override void OnFrame()
    {
        if (delay > 0)
        {
            delay -= Time.CappedDelta;
            return;
        }
        _counter += Time.RealDelta;
        if (_counter <= Interval) return;
        _counter -= Interval;
        Look();
    }

    /// <summary>Checks whether the prop is in view. The further it is from the edge of the screen, the later the next check.</summary>
    private void Look()
    {
        if (!IsOnScreen(2) || (_freezeWhenPaused && IsPaused))
        {
            SetKinematic(true);
            if (!IsOnScreen(5)) _counter -= 0.5f;
        }
        else
        {
            SetKinematic(false);
            if (IsOnScreen(-3)) _counter -= 0.4f;
        }
    }

    private static bool IsPaused => TimeManager.HasInstance && TimeManager.Instance.IsPaused;

    private bool IsOnScreen(float yBuffer) =>
        !CameraManager.HasInstance || CameraManager.Instance.IsOnScreen(Transform.Position, 2, yBuffer);

    private void SetKinematic(bool on)
    {
        foreach (var body in _rigidbodies) body.IsKinematic = on;
    }
}
