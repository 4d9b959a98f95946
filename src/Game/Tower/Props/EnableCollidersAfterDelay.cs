namespace CornerOffice.Tower;

/// <summary>Lets a new object pass through everything for a moment, so that it gets away from where it was created.</summary>
public sealed class EnableCollidersAfterDelay : Behaviour
{
    [Authored] private float _delay = 0.1f;

    private Collider[] _colliders = [];

    protected override void OnCreate()
    {
        _colliders = GetComponentsInChildren<Collider>();
        _colliders.SetEnabled(false);
    }

    protected override void OnFrame()
    {
        _delay -= Time.Delta;
        if (_delay > 0) return;
        _colliders.SetEnabled(true);
        Enabled = false;
    }
}
