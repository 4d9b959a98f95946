namespace CornerOffice.Enemies;

/// <summary>
/// A pile of enemies. It is created while the heroes are below. When the first hero reaches its storey, the enemies get up one by one,
/// from the top.
/// </summary>
public sealed class ZombiePile : Behaviour
{
    private const float LowestRowHeight = 0.8f, RowHeight = 0.3f;
    private const float MaxTurnDegrees = 40;

    /// <summary>Half the width of the pile.</summary>
    [Authored] private float _xRange = 2;

    /// <summary>The distance between two enemies in a row, in units.</summary>
    [Authored] private float _xInterval = 0.5f;
    [Authored] private int _rows = 2;

    // Seconds until the next enemy is added to the pile, and until the next one gets up.
    [Authored] private float _spawnRate = 0.2f;
    [Authored] private float _wakeUpDelay = 0.4f;

    /// <summary>An object whose depth and rotation the enemies in the pile get.</summary>
    [Authored] private Transform _spawnTarget = null!;
    [Authored, Template] private CharacterMovement[] _zombiePrefabs = [];

    /// <summary>The state in which the enemies lie until a hero comes.</summary>
    [Authored] private CharacterMovementState? _zombieState;
    [Authored] private CharacterMovementState? _getUpState;
    [Authored] private EffectSoundBank? _getUpSound;

    /// <summary>The storey that a hero must reach to wake the pile, counted from the pile's own storey.</summary>
    [Authored] private int _checkFloorOffset;

    private readonly List<CharacterMovement> _zombies = [];
    private CharacterMovement? _justSpawned;
    private int _spawnXCount;
    private int _spawnRowCount;
    private int _floorNumber;
    private float _counter;
    private bool _wakingZombiesUp;

    protected override void OnBegin()
    {
        _counter = _spawnRate;
        _floorNumber = FloorHolder.StoreyOfGroundAt(Transform.Position.Y);
    }

    protected override void OnFrame()
    {
        if (_justSpawned != null) _justSpawned.PlayMovementState(_zombieState, forceInterrupt: true);
        _justSpawned = null;
        if (!_wakingZombiesUp && UnitManager.Instance.HasHeroReached(_floorNumber + _checkFloorOffset)) StartWaking();
        if (_wakingZombiesUp) WakeInTurn();
        else LayInTurn();
    }

    private static void SetBrain(CharacterMovement body, bool isOn) => body.RequireComponent<EnemyAI>().Enabled = isOn;

    private void StartWaking()
    {
        Log.Info("Start waking zombies up ");
        _wakingZombiesUp = true;
        _counter = Random.Value * _wakeUpDelay + 0.3f;
    }

    private void LayInTurn()
    {
        if (_spawnRowCount >= _rows) return;
        _counter += Time.Delta;
        if (_counter <= _spawnRate) return;
        Log.Info("Try spawn zombie");
        _counter -= _spawnRate;
        Lay();
    }

    private void Lay()
    {
        var offset = new Vector3(-_xRange + _xInterval * _spawnXCount, LowestRowHeight + RowHeight * _spawnRowCount, 0);
        var place = (Transform.Position + offset).WithZ(_spawnTarget.Position.Z);
        var turn = Quaternion.AngleAxis(Random.Range(-MaxTurnDegrees, MaxTurnDegrees), Vector3.Up);
        _justSpawned = Instantiate(_zombiePrefabs.GetWrapped(_zombies.Count), place, Quaternion.Identity, Transform);
        SetBrain(_justSpawned, isOn: false);
        _justSpawned.CharacterPhysics.TeleportToPosition(_spawnTarget.Rotation.AddRotation(turn), place, stopMotion: true);
        _zombies.Add(_justSpawned);
        Log.Info($"  spawn zombie at {place}");

        _spawnXCount++;
        if (offset.X < _xRange && !Mathf.Approximately(offset.X, _xRange)) return;
        _spawnXCount = 0;
        _spawnRowCount++;
    }

    private void WakeInTurn()
    {
        if (_zombies.Count == 0) return;
        _counter += Time.Delta;
        if (_counter < _wakeUpDelay) return;
        _counter -= _wakeUpDelay;
        var top = _zombies[^1];
        _zombies.RemoveAt(_zombies.Count - 1);
        if (top == null || !top.Health.IsAlive) return;
        _getUpSound.Play(top.Position);
        top.PlayMovementState(_getUpState, forceInterrupt: true);
        SetBrain(top, isOn: true);
    }
}
