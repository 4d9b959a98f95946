namespace CornerOffice.Weapons;

/// <summary>
/// Hides a shot until it has left the barrel. The shots of long guns start inside the barrel, so that they also hit somebody who stands
/// beside it.
/// </summary>
public sealed class HiddenInBarrel : Behaviour
{
    private Renderer[] _renderers = [];
    private Vector3 _barrelEnd;
    private float _seconds;

    /// <summary>Hides the shot until all of it is past the end of the barrel.</summary>
    public void Setup(Projectile shot, Vector3 barrelEnd)
    {
        var size = GetComponentInChildren<Collider>(includeInactive: true)?.Bounds.Extents.X ?? 0;
        _barrelEnd = barrelEnd;
        _seconds = (Vector3.Distance(Transform.Position, barrelEnd) + size) / shot.Speed;
        _renderers = [.. GetComponentsInChildren<Renderer>().Where(static renderer => renderer.Enabled)];
        Show(false);
    }

    protected override void OnPhysicsStep()
    {
        _seconds -= Time.Delta;
        if (_seconds > 0) return;
        Show(true);
        GetComponentInChildren<TrailRenderer>()?.AddPosition(_barrelEnd);
        Destroy(this);
    }

    private void Show(bool isShown)
    {
        foreach (var renderer in _renderers)
            if (renderer != null) renderer.Enabled = isShown;
    }
}
