namespace CornerOffice.Enemies;

/// <summary>A spawner on a floor: waits for a hero, then lets enemies in one by one at its positions.</summary>
public abstract class ScriptedSpawner : Behaviour
{
    private const float HeroCheckSeconds = 0.2f;
    private const float AnnouncementSeconds = 1.2f;

    /// <summary>Until the first enemy, once a hero is there.</summary>
    [Authored] protected float _delay = 1;

    /// <summary>Seconds between two enemies.</summary>
    [Authored] protected float _spawnRate = 0.5f;

    /// <summary>Used in turn.</summary>
    [Authored] protected Transform[] _spawnPositions = [];

    /// <summary>Held open while they come.</summary>
    [Authored] protected Elevator? _spawnOutElevator;

    [Authored] protected CharacterMovementState? _playStartState;

    /// <summary>For a position left of the middle; on the right it is mirrored.</summary>
    [Authored] protected Vector3 _startVelocity;

    protected int _spawnCount;
    protected float _spawnCounter;
    protected bool _isSpawning;
    protected bool _isAnnounced;

    /// <summary>Out of which they come, unless it is from elsewhere.</summary>
    public Elevator? SpawnOutElevator => _spawnOutElevator.OrNull();

    public int Storey => FloorHolder.StoreyAt(Transform.Position.Y + 0.1f);

    protected bool IsHeroOnFloor => UnitManager.Instance.GetHeroOnFloor(Storey) != null;

    protected bool IsTimeToCheckForHero() => CountSeconds(HeroCheckSeconds);
    protected bool IsTimeToSpawn() => CountSeconds(_spawnRate);

    /// <summary>Has the elevator tell a moment ahead that they come.</summary>
    protected void AnnounceInTime()
    {
        if (_isAnnounced || _delay is <= 0 or > AnnouncementSeconds || _spawnOutElevator == null) return;
        _isAnnounced = true;
        _spawnOutElevator.AnnounceStaff();
    }

    /// <summary>Creates the next enemy, and sets it going.</summary>
    protected CharacterMovement SpawnNext(GameObject[] templates)
    {
        var place = _spawnPositions.GetWrapped(_spawnCount).Position;
        var spawned = Instantiate(templates.GetWrapped(_spawnCount), place, Quaternion.Identity, Transform.Parent);
        var enemy = spawned.RequireComponent<CharacterMovement>();
        _spawnCount++;
        if (_playStartState != null) enemy.PlayMovementState(_playStartState, forceInterrupt: false);
        if (_startVelocity.Magnitude > 0.1f) Launch(enemy, place);
        return enemy;
    }

    private bool CountSeconds(float seconds)
    {
        _spawnCounter += Time.Delta;
        if (_spawnCounter < seconds) return false;
        _spawnCounter -= seconds;
        return true;
    }

    /// <summary>Bodies that are held at the start would lose the velocity.</summary>
    private void Launch(CharacterMovement enemy, Vector3 from)
    {
        var velocity = _startVelocity;
        enemy.CharacterPhysics.UnfreezeStartingBodies();
        if (LevelManager.MovingOnXZ) enemy.ForceFacingDirection(velocity.Normalized);
        else
        {
            if (from.X >= 0) velocity.X = -velocity.X;
            Log.Info($"Spawn jump {velocity}");
            enemy.ForceFacingDirection(velocity.X >= 0 ? 1 : -1);
        }
        enemy.AddVelocityToAllBodies(velocity);
    }
}
