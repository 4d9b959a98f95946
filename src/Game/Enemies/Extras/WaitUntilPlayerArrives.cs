namespace CornerOffice.Enemies;

/// <summary>Keeps a character of a scene still until a hero reaches its floor or is seen.</summary>
public class WaitUntilPlayerArrives : Behaviour
{
    private const float LookInterval = 0.3f;

    /// <summary>In the side-scrolling level, a hero wakes it from so far to its left.</summary>
    private const float WakingDistance = 5;

    /// <summary>So many floors above its own a hero wakes it.</summary>
    public int offsetFloor;

    public bool alsoCheckAboveFloors = true;

    private Unit _unit = null!;
    private EnemyAI? _ai;
    private float _lookCounter;
    private bool _hasDisabled;

    /// <summary>Whether this, or somebody else, has woken the character.</summary>
    public bool WaitIsOver => !Enabled || (_ai != null && _ai.Enabled);

    protected override void OnBegin()
    {
        _unit = RequireComponent<Unit>();
        _ai = GetComponent<EnemyAI>();
        _unit.Health.DamagedEvent += LetGetUp;
    }

    protected override void OnFrame()
    {
        if (!LevelManager.HasInstance || !LevelManager.Instance.LevelHasStarted) return;
        if (_hasDisabled) TryStopWaiting();
        else FallAsleep();
    }

    public void StopWaiting()
    {
        if (_hasDisabled)
        {
            _unit.Movement.Enabled = true;
            _ai!.Enabled = true;
        }
        Enabled = false;
    }

    protected virtual void TryStopWaiting()
    {
        if (LevelManager.MovingOnXZ ? SeesPlayer() : HasHeroArrived()) StopWaiting();
    }

    private void FallAsleep()
    {
        if (_ai == null)
        {
            Enabled = false;
            return;
        }
        _ai.Enabled = false;
        _unit.Movement.CalculateFloorUsingCenterOfMass();
        _unit.Movement.Enabled = false;
        _hasDisabled = true;
    }

    /// <summary>A body that was hit through the floor would otherwise tumble until somebody comes.</summary>
    private void LetGetUp(Damage damage)
    {
        if (Enabled && _hasDisabled) _unit.Movement.Enabled = true;
    }

    private bool HasHeroArrived()
    {
        var heroes = UnitManager.Instance;
        if (HorizontalLevelGenerator.HasInstance)
            return heroes.GetForemostHero() is { } foremost && _unit.Position.X <= foremost.Position.X + WakingDistance;
        if (heroes.AreAllHeroesRiding) return false;
        var wakingFloor = _unit.Floor + offsetFloor;
        return alsoCheckAboveFloors ? heroes.HasHeroReached(wakingFloor) : heroes.GetHeroOnFloor(wakingFloor) != null;
    }

    private bool SeesPlayer()
    {
        if (_ai!.PlayerInSight(sightDistance: 7, sightAngle: 45, raycastRadius: 0.33f)) return true;
        _lookCounter += Time.Delta;
        if (_lookCounter < LookInterval) return false;
        _lookCounter -= LookInterval;
        _ai.LookForEnemy();
        return false;
    }
}
