namespace CornerOffice.Enemies;

/// <summary>The base of spawners on a floor. They wait for a hero, and then create enemies one by one at their positions.</summary>
public abstract class ScriptedSpawner : Behaviour
{
    private const float HeroCheckSeconds = 0.2f;
    private const float AnnouncementSeconds = 1.2f;

    /// <summary>
    /// Seconds from a hero's arrival until the first wave begins. Its first enemy comes <see cref="_spawnRate"/> seconds later.
    /// </summary>
    [Authored] protected float _delay = 1;

    /// <summary>Seconds between two enemies.</summary>
    [Authored] protected float _spawnRate = 0.5f;

    /// <summary>The positions at which enemies appear, used one after the other.</summary>
    [Authored] protected Transform[] _spawnPositions = [];

    /// <summary>The elevator that stays open while the enemies come, if any.</summary>
    [Authored] protected Elevator? _spawnOutElevator;

    /// <summary>The movement state that new enemies play first.</summary>
    [Authored] protected CharacterMovementState? _playStartState;

    /// <summary>
    /// The velocity that enemies get when they appear. In levels seen from the side, it is mirrored for positions at or to the right of
    /// the middle.
    /// </summary>
    [Authored] protected Vector3 _startVelocity;

    protected int _spawnCount;
    protected float _spawnCounter;
    protected bool _isSpawning;
    protected bool _isAnnounced;

    /// <summary>The elevator out of which the enemies come. Null if they come from somewhere else.</summary>
    public Elevator? SpawnOutElevator => _spawnOutElevator.OrNull();

    public int Storey => FloorHolder.StoreyOfGroundAt(Transform.Position.Y);

    protected bool IsHeroOnFloor => UnitManager.Instance.GetHeroOnFloor(Storey) != null;

    protected bool IsTimeToCheckForHero() => CountSeconds(HeroCheckSeconds);
    protected bool IsTimeToSpawn() => CountSeconds(_spawnRate);

    /// <summary>Makes the elevator show that enemies are about to come.</summary>
    protected void AnnounceInTime()
    {
        if (_isAnnounced || _delay is <= 0 or > AnnouncementSeconds || _spawnOutElevator == null) return;
        _isAnnounced = true;
        _spawnOutElevator.AnnounceStaff();
    }

    /// <summary>Creates the next enemy, and starts its first movement.</summary>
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

    /// <summary>Gives an enemy its first velocity. Its bodies must be released first, or they would lose the velocity.</summary>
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
