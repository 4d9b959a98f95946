namespace CornerOffice.Tower;

/// <summary>Drops objects from its own height, and aims each one better at the heroes than the one before.</summary>
public sealed class ThingSpawner : Behaviour
{
    private const float LoadAfterSeconds = 16;

    /// <summary>The object that is activated after 16 seconds.</summary>
    public GameObject? Load;

    /// <summary>Seconds between two objects.</summary>
    [Authored] private float _spawnRate = 2;
    [Authored, Template] private GameObject _thing = null!;

    /// <summary>The largest distance to the left or right of the spawner at which an object can appear, in units.</summary>
    [Authored] private float _xRange = 9;

    /// <summary>
    /// How close to the heroes an object falls, from 0 for anywhere to 1 for right above them. It grows with each object.
    /// </summary>
    [Authored] private float _aimForHeroAmount;
    [Authored] private float _aimForHeroIncrease = 0.15f;

    private float _spawnCounter;

    protected override void OnBegin() => this.InvokeDelayed(LoadAfterSeconds, PlayLoad);

    protected override void OnFrame()
    {
        _spawnCounter += Time.Delta;
        if (_spawnCounter <= _spawnRate) return;
        _spawnCounter -= _spawnRate;

        var anywhere = Transform.Position.X + Random.Range(-_xRange, _xRange);
        var x = Mathf.Lerp(anywhere, UnitManager.Instance.GetHeroCenter().X, Mathf.Clamp01(_aimForHeroAmount));
        Instantiate(_thing, Transform.Position.WithX(x), Random.Rotation, Transform);
        _aimForHeroAmount += _aimForHeroIncrease;
    }

    public void PlayLoad()
    {
        if (Load != null) Load.SetActive(true);
    }
}
