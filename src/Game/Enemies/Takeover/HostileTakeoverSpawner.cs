namespace CornerOffice.Enemies;

/// <summary>Sends a queue of waves out of one elevator, for either side of a hostile takeover.</summary>
public sealed class HostileTakeoverSpawner : Behaviour
{
    private const float ClosingSeconds = 1;
    private const float DoorsLingerSeconds = 0.7f;
    private const float WayUpShutSeconds = 3;

    /// <summary>Whether the waves that players buy come out of this elevator.</summary>
    [Authored] private bool _isPlayerSpawner;
    [Authored] private Elevator _spawningElevator = null!;

    /// <summary>The waves in the queue. The first one is sent next.</summary>
    [Authored] private List<EnemyWaveInfo> _waves = [];

    /// <summary>The state with which the fighters step out of the elevator.</summary>
    [Authored] private CharacterMovementState? _exitElevatorState;

    /// <summary>Seconds until the next wave is sent.</summary>
    [Authored] private float _spawnDelay = 2;

    /// <summary>The direction that the fighters face: -1 for left, 1 for right. 0 doesn't turn them.</summary>
    [Authored] private int _facingDirection = -1;

    /// <summary>The faction of the new fighters. If it is None, they keep the faction of their template.</summary>
    [Authored] private FactionType _forceFaction = FactionType.None;

    /// <summary>A sign that shows how many waves have been sent.</summary>
    [Authored] private TextMesh? _waveNumberSign;

    private int _fillerIndex;
    private int _wavesSent;

    public bool IsPlayerSpawner => _isPlayerSpawner;

    protected override void OnFrame()
    {
        _spawnDelay = MathF.Max(0, _spawnDelay - Time.Delta);
        if (_spawnDelay > 0 || _waves is not [var wave, ..]) return;
        _spawnDelay = wave.timeUntilNextWave;
        _waves.RemoveAt(0);
        _wavesSent++;
        if (_waveNumberSign != null) _waveNumberSign.Text = $"{_wavesSent}";
        StartRoutine(SendWave(wave));
    }

    public void AddWave(EnemyWaveInfo waveData)
    {
        _waves.Add(waveData);
        Log.Info($"Add wave ! {_waves.Count}  {Name}");
    }

    private IEnumerator SendWave(EnemyWaveInfo wave)
    {
        if (!_spawningElevator.IsClosed)
        {
            _spawningElevator.CloseDoorsImmediate();
            KeepWayUpShut(ClosingSeconds + WayUpShutSeconds);
            yield return Wait.Seconds(ClosingSeconds);
        }
        KeepWayUpShut(WayUpShutSeconds);
        var count = wave.numberOfGuaranteedEnemies + wave.maxNumberOfFillerEnemies;
        var duration = wave.spawnRate * count;
        _spawnDelay += duration;
        if (duration > 0) _spawningElevator.OpenDoorsForDuration(duration + DoorsLingerSeconds, glow: false);

        if (_isPlayerSpawner) BringBackTheFallen();

        for (var i = 0; i < count; i++)
        {
            Send(i < wave.numberOfGuaranteedEnemies ? wave.guaranteedEnemies! : wave.fillerEnemies.GetWrapped(_fillerIndex++));
            yield return Wait.Seconds(wave.spawnRate);
        }
    }

    /// <summary>
    /// Revives dead heroes when a wave arrives that another player has bought. In the tower, the ride to the next floor would revive them.
    /// </summary>
    private void BringBackTheFallen()
    {
        if (!PlayerManager.AnyPlayersAlive()) return;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player.HasLivingHero) continue;
            _spawningElevator.RespawnPlayerUnitAtElevator(_spawningElevator, player);
            player.VontelHero!.Movement.PlayMovementState(_exitElevatorState, forceInterrupt: false);
        }
    }

    private static void KeepWayUpShut(float seconds)
    {
        if (ElevatorController.HasInstance) ElevatorController.Instance.DelayOpenElevatorUntil(Time.Now + seconds);
    }

    private void Send(Unit template)
    {
        var fighter = Instantiate(template, _spawningElevator.StaffPosition, Transform.Rotation);
        fighter.Movement.PlayMovementState(_exitElevatorState, forceInterrupt: false);
        if (_forceFaction != FactionType.None) fighter.AssignOriginalFaction(_forceFaction);
        if (_facingDirection == 0) return;
        fighter.Movement.ForceFacingDirection(_facingDirection);
        if (fighter.AI != null) fighter.AI.SetOriginalXYFacingDirection(_facingDirection);
    }
}
