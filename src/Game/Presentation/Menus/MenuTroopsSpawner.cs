namespace CornerOffice.Presentation;

/// <summary>Sends one figure after the other across a menu's background, each in the next of its lanes.</summary>
public sealed class MenuTroopsSpawner : Behaviour
{
    [Authored, Template] private GameObject _thing = null!;

    /// <summary>Seconds from one to the next.</summary>
    [Authored] private float _spawnRate = 2;

    [Authored] private float _xDist = 2;
    [Authored] private int _rows = 5;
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
