namespace CornerOffice.Tower;

/// <summary>Drops things from its height, each nearer to the heroes than the last, and ends the scene's wait after a while.</summary>
public sealed class ThingSpawner : Behaviour
{
    private const float LoadAfterSeconds = 16;

    /// <summary>Switched on after sixteen seconds.</summary>
    public GameObject? Load;

    /// <summary>Seconds between two things.</summary>
    [Authored] private float _spawnRate = 2;
    [Authored, Template] private GameObject _thing = null!;
    [Authored] private float _xRange = 9;

    /// <summary>From 0, anywhere, to 1, right over the heroes. It grows with each thing.</summary>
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
