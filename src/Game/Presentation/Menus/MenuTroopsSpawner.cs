namespace CornerOffice.Presentation;

/// <summary>Creates copies of an object in the background of a menu, one after the other, each in the next lane.</summary>
public sealed class MenuTroopsSpawner : Behaviour
{
    [Authored, Template] private GameObject _thing = null!;

    /// <summary>Seconds between two copies.</summary>
    [Authored] private float _spawnRate = 2;

    /// <summary>The distance between two lanes.</summary>
    [Authored] private float _xDist = 2;

    /// <summary>The number of lanes.</summary>
    [Authored] private int _rows = 5;

    /// <summary>Seconds by which the wait for the first copy is shorter than <see cref="_spawnRate"/>.</summary>
    [Authored] private float _spawnOffset;

    private float _spawnCounter;
    private int _spawnCount;

    protected override void OnBegin() => _spawnCounter = _spawnOffset;

    protected override void OnFrame()
    {
        _spawnCounter += Time.CappedDelta;
        if (_spawnCounter <= _spawnRate) return;
        _spawnCounter -= _spawnRate;
        var lane = _spawnCount++ % Math.Max(1, _rows);
        Instantiate(_thing, Transform.Position.PlusX(_xDist * (_rows / 2f - lane)), Quaternion.Identity, Transform);
    }
}
