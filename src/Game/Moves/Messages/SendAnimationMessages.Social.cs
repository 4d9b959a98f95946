namespace CornerOffice.Moves;

/// <content>Messages that turn opponents against each other, send them away, fire them, or call them.</content>
public sealed partial class SendAnimationMessages
{
    private const float StartledSeconds = 0.4f;
    private const float ListenersPerGossipVictim = 3;
    private const float BossGrudgeM = 0.4f;
    private const float SecondsBetweenFirings = 0.11f;

    /// <summary>
    /// If the dot product of an enemy's facing direction and this character's is at least this, the enemy looks away from a camera's
    /// flash, and isn't blinded.
    /// </summary>
    private const float LookingAway = 0.2f;

    private int _highestMobJusticeFloor = -1000;

    private static UnitManager Units => UnitManager.Instance;

    /// <summary>Makes a random third of the opponents in front neutral for a while. A single opponent is only distracted.</summary>
    public void CauseGossip(AnimationMessageData data)
    {
        var center = Unit.HeadPosition.WithZ(0) + Ahead * (data.range / 2);
        var listeners = Units.GetAllEnemyUnitsInColliders(FindColliders(center, new(data.range / 2, 1, 2), Opponents), Unit);
        if (listeners is [var only])
        {
            Startle(only);
            Distract(only, data.playMovementState);
            Log.Info("Only one unit");
            return;
        }

        var candidates = listeners.FindAll(static unit => !unit.IsBoss);
        if (candidates.Count == 0) return;
        for (var left = MathF.Ceiling(listeners.Count / ListenersPerGossipVictim); left > 0 && candidates.Count > 0; left--)
        {
            var victim = candidates.ChooseRandom();
            candidates.Remove(victim);
            listeners.Remove(victim);
            CastOut(victim, data.time);
            victim.AI?.PauseInput(StartledSeconds);
            Distract(victim, data.playMovementState);
        }
        foreach (var unit in listeners)
            if (unit.AI != null) Startle(unit);
    }

    /// <summary>Makes all enemies on the floor attack one of them. The elevator may bring more people who join in.</summary>
    public void CauseMobJustice(AnimationMessageData data)
    {
        var enemies = Units.GetAllEnemiesOnFloor(Unit, includeDead: false);
        CallNeutralWave(isBossPresent: enemies.Exists(static unit => unit.IsBoss));
        if (enemies.Count < 2 || ChooseMobTarget(enemies) is not { } target) return;

        CastOut(target, data.time);
        if (target.Movement.IsBusyWorking()) target.AI?.TryStopWorking();
        else
        {
            target.AI?.PauseInput(StartledSeconds);
            Impose(target, data.playMovementState);
        }
        foreach (var unit in enemies)
        {
            if (unit == target || unit.Floor != target.Floor || unit.AI is not { } ai) continue;
            ai.PauseInput(StartledSeconds);
            ai.AssignNewEnemyTarget(target, unit.IsBoss ? data.time * BossGrudgeM : data.time);
        }
    }

    /// <summary>Makes the enemies around the character neutral for the <c>lifeTime</c> of the message.</summary>
    public void CauseMindControl(AnimationMessageData data)
    {
        foreach (var unit in FindListeners(data.range))
        {
            if (unit.Faction != FactionType.Enemy || !unit.CanBeMindControlled) continue;
            unit.AssignNewFaction(FactionType.Neutral, data.lifeTime);
            Impose(unit, data.playMovementState);
        }
    }

    /// <summary>
    /// Makes all opponents in front play the state of the message, or run away if it has none. Clouds of gas drift in the direction that
    /// this character faces.
    /// </summary>
    public void Point(AnimationMessageData data)
    {
        var facing = _movement.FacingDirection;
        foreach (var unit in Units.GetAllEnemiesOnFloorInDirection(Unit, facing))
        {
            if (unit.AI is { } ai) SendOff(ai, data);
            else unit.Health.TakeDamage(Damage.Shove(Unit, Unit.HeadPosition + Ahead / 2, Ahead, explosionForce: 1, _movement.Torso));
        }
        EnemyMovementTrigger.MoveAllFarts(facing);
    }

    /// <summary>Sets the nearest opponent in front on fire, and then random others if the message's count is above 1.</summary>
    public void FireEmployee(AnimationMessageData data)
    {
        var facing = _movement.FacingDirection;
        var first = LevelManager.HasFacilityRules
            ? Units.FindClosestEnemyInSight(Unit, maxAngle: 60, _movement.CollectRange + 0.6f, includeDead: false)
            : Units.GetClosestEnemyOnFloor(Unit, facing);

        // The first opponent only counts as one of `count` if it is in this list. The list is made before the first hit, because a dead
        // opponent would not be in it.
        var others = data.count > 1 ? Units.GetAllEnemiesOnFloorInDirection(Unit, facing) : [];
        var count = first != null && others.Remove(first) ? data.count - 1 : data.count;
        if (first != null) Fire(first, data);
        StartRoutine(FireEmployeesRoutine(others, count, SecondsBetweenFirings, data));

        if (PassiveManager.Current.FartsCanExplode)
            EnemyMovementTrigger.TryExplodeFartsInRange(_movement.Position, facing, xRange: 15, yRange: 2);
    }

    /// <summary>Makes the opponents in range and in sight attack this character.</summary>
    public void CallEnemiesToAttackMe(AnimationMessageData data)
    {
        foreach (var unit in Units.FindNearestEnemyUnits(Unit, Unit.Position, data.range, includeDead: false))
        {
            if (unit.AI is not { } ai || !UnitManager.CanSee(Unit, unit)) continue;
            ai.AssignNewEnemyTarget(Unit, data.time);
            if (LevelManager.MovingOnXZ) TurnToMe(unit);
        }
    }

    /// <summary>Blinds the opponents in front that don't look away. For levels that are seen from above.</summary>
    public void CauseCameraFlash(AnimationMessageData data)
    {
        if (data.playMovementState == null) return;
        foreach (var unit in Units.FindEnemiesInSight(Unit, maxAngle: 120, maxDistance: 4.5f, includeDead: false, includeNeutrals: true))
        {
            if (Vector3.Dot(unit.Movement.XZFacingDirection, _movement.XZFacingDirection) >= LookingAway) continue;
            if (unit.Movement.PlayMovementState(data.playMovementState, forceInterrupt: true)) TurnToMe(unit);
        }
    }

    private static void Startle(Unit unit)
    {
        unit.AI?.ClearEnemyTarget();
        unit.AI?.PauseInput(StartledSeconds);
        unit.Movement.CharacterColors.Flash();
    }

    /// <summary>
    /// Makes a unit neutral for some seconds. It runs away, and then kills itself if it is in the cellar, or on one of the first two
    /// storeys above the street.
    /// </summary>
    private static void CastOut(Unit unit, float seconds)
    {
        unit.AssignNewFaction(FactionType.Neutral, seconds);
        unit.AI?.TransitionToSuicidalFleeingState();
    }

    private static void Distract(Unit unit, CharacterMovementState? state)
    {
        if (state == null) return;
        if (unit.Movement.idleIgnoreDistractionsState != null) unit.Movement.BecomeDistracted(1);
        else if (!unit.Movement.PlayMovementState(state, forceInterrupt: false)) unit.Movement.QueueMovementState(state);
    }

    private static void Impose(Unit unit, CharacterMovementState? state)
    {
        if (state != null) unit.Movement.TryImposeMovementState(state, forceInterrupt: true);
    }

    private static void SendOff(EnemyAI ai, AnimationMessageData data)
    {
        if (data.playMovementState != null) ai.Movement.PlayMovementState(data.playMovementState, forceInterrupt: true);
        else
        {
            ai.Movement.PlayIdleState(forced: false);
            ai.TransitionToFleeingState(data.time * Random.Range(1.25f, 1.7f));
        }
        if (data.sound == null) return;
        Log.Info("Point delayed talking");
        DelayedTalking.AnswerSoon(ai.Unit, data.sound);
    }

    /// <summary>Calls a wave of neutral people. It comes only once on each new floor, but always while a boss is there.</summary>
    private void CallNeutralWave(bool isBossPresent)
    {
        if (!LevelGenerator.HasInstance || LevelGenerator.Instance.GetFloor(Unit.Floor) is not { } floor) return;
        if (!isBossPresent && floor.FloorNumber <= _highestMobJusticeFloor) return;
        _highestMobJusticeFloor = floor.FloorNumber;
        if (floor.HighestElevator == null || !EnemySpawner.HasInstance) return;

        var count = 1;
        if (floor.FloorNumber > 0) count++;
        if (int.IsOddInteger(floor.FloorNumber)) count++;
        EnemySpawner.Instance.SpawnNeutralWave(floor, count);
    }

    /// <summary>Returns the furthest enemy in front, or else any other, but never a boss.</summary>
    private Unit? ChooseMobTarget(List<Unit> enemies)
    {
        if (Units.GetFurthestEnemyOnFloor(Unit, _movement.FacingDirection) is { IsBoss: false } furthest) return furthest;
        var staff = enemies.FindAll(static unit => !unit.IsBoss);
        return staff.Count > 0 ? staff.ChooseRandom() : null;
    }

    private IEnumerator FireEmployeesRoutine(List<Unit> units, int count, float delay, AnimationMessageData data)
    {
        for (; count > 0 && units.Count > 0; count--)
        {
            yield return Wait.Seconds(delay);
            var index = Random.Range(0, units.Count);
            if (units[index] != null) Fire(units[index], data);
            units.RemoveAt(index);
        }
    }

    /// <summary>Sets an opponent on fire. This counts as two hits in a hero's combo.</summary>
    private void Fire(Unit victim, AnimationMessageData data)
    {
        if (data.damageData is not { } hit) return;
        var hero = Unit.Hero;
        var body = victim.Movement;
        var combo = ComboCounterManager.CounterOf(hero);
        combo?.HitWithMove();

        var velocity = hit.GetExtraForce(body.FacingDirection, body.FacingDirection, hero);
        victim.Health.TakeDamage(new(Unit, hit.GetDamage(hero, victim.Health), DamageType.Fire, body.Position + Vector3.Down, velocity, hit)
        {
            damagedRigidbody = body.Torso,
            damagingRigidbody = _movement.RightHand,
            explosionForce = hit.explosionForce,
        });
        if (victim.Health.IsAlive) Impose(victim, data.playMovementState);
        _movement.HasDealtDamageTo(victim.Health);
        if (Unit.Faction == FactionType.Hero) combo?.HitWithMove();
    }

    private void TurnToMe(Unit unit) => unit.Movement.ForceFacingDirection((Unit.Position - unit.Position).WithY(0).Normalized);
}
