namespace CornerOffice.Enemies;

/// <summary>
/// Keeps a character still until a hero reaches its storey. In levels that are seen from above, it waits until it sees a hero.
/// </summary>
public class WaitUntilPlayerArrives : Behaviour
{
    private const float LookInterval = 0.3f;

    /// <summary>In the warehouse, heroes come from the left, and wake the character at this distance.</summary>
    private const float WakingDistance = 5;

    /// <summary>The storey that a hero must reach to wake the character, counted from the character's own storey.</summary>
    public int offsetFloor;

    /// <summary>Whether heroes on higher storeys wake the character, too.</summary>
    public bool alsoCheckAboveFloors = true;

    private Unit _unit = null!;
    private EnemyAI? _ai;
    private float _lookCounter;
    private bool _hasDisabled;

    /// <summary>Whether the character is awake, no matter what has woken it.</summary>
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

    /// <summary>
    /// Lets the character get up after a hit. Heroes on the storey below can hit it through the floor. Without this, it would tumble
    /// about until a hero arrives.
    /// </summary>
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
