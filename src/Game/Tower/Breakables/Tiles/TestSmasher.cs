/*
 * Casts a ray from the mouse at intervals while the button is held, and starts a delayed blast at
 * each hit, which first breaks whole tiles and then throws the pieces in reach.
 */
namespace CornerOffice.Tower;

/// <summary>A tool to test floors that break. It blasts the tiles under the mouse while the left button is held.</summary>
public sealed class TestSmasher : Behaviour
{
    private const float FuseSeconds = 0.05f;

    [Authored] private Camera _camera = null!;
    [Authored] private float _explodeForce = 5;
    [Authored] private float _explodeRadius = 1;
    [Authored] private float _spawnInterval = 0.05f;
    [Authored, Template] private ParticleSystem _blaseSystem = null!;
    [Authored] private EffectSoundBank? _onBlast;

    private float _lastSpawn;

    protected override void OnFrame()
    {
        if (!Input.IsHeld(MouseControl.LeftButton) || Time.Now - _lastSpawn <= _spawnInterval) return;
        var ray = _camera.GetMouseRay();
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit)) return;

        Destroy(Instantiate(_blaseSystem, hit.Point, Quaternion.Euler(0, Random.Range(0f, 360), 0)).GameObject, 1);
        StartRoutine(Blast(hit.Point));
        _onBlast.Play(hit.Point);
        // Reached only after a hit, so a ray that misses doesn't use up the interval.
        _lastSpawn = Time.Now;
    }

    private IEnumerator Blast(Vector3 point)
    {
        var tiles = FindAround<TileGibber>(point);
        yield return Wait.Seconds(FuseSeconds);
        // An overlapping blast may have broken a tile during the fuse. Breaking it again would
        // make pieces kinematic that are already flying.
        foreach (var tile in tiles)
            if (tile.IsWhole) tile.BreakApart();
        // This search has to follow the breaking, which is what activates the pieces.
        foreach (var giblet in FindAround<TileGiblet>(point)) giblet.Gib(point, _explodeForce);
    }

    private List<T> FindAround<T>(Vector3 point) where T : Component
    {
        var found = new List<T>();
        foreach (var collider in Surroundings.InSphere(point, _explodeRadius))
            if (collider.GetComponent<T>() is { } thing) found.Add(thing);
        return found;
    }
}
