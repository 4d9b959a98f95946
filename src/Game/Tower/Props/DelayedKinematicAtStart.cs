namespace CornerOffice.Tower;

/// <summary>Keeps a prop's bodies in place for a moment, until the floor around them has been built.</summary>
public sealed class DelayedKinematicAtStart : Behaviour
{
    /// <summary>How long the bodies are kept in place, in seconds.</summary>
    public float delay = 0.33f;

    private Rigidbody[] _rigidbodies = [];
    private SetKinematicOffScreen? _setKinematicOffScreen;

    protected override void OnCreate()
    {
        _rigidbodies = GetComponentsInChildren<Rigidbody>();
        _setKinematicOffScreen = GetComponent<SetKinematicOffScreen>();
        if (delay > 0) Hold(isHeld: true);
    }

    protected override void OnFrame()
    {
        delay -= Time.CappedDelta;
        if (delay > 0) return;
        Hold(isHeld: false);
        Enabled = false;
    }

    public void SetKinematic(bool isKinematic)
    {
        foreach (var body in _rigidbodies)
            if (body != null) body.IsKinematic = isKinematic;
    }

    private void Hold(bool isHeld)
    {
        SetKinematic(isHeld);
        if (_setKinematicOffScreen != null) _setKinematicOffScreen.Enabled = !isHeld;
    }
}
