namespace CornerOffice.Units;

/// <content>Effects of one unit on many others.</content>
public sealed partial class UnitManager
{
    /// <summary>
    /// Returns the target of a <see cref="CloserMovementState"/>: the nearest enemy ahead that is in the air, or else the nearest on the
    /// ground. Null if there is none.
    /// </summary>
    public Unit? GetNearestLaunchedEnemy(Unit searchingUnit, int direction)
    {
        var launched = new Nearest(1000);
        var grounded = new Nearest(1000);
        var place = searchingUnit.Movement.Position;
        foreach (var unit in _allEnemies)
        {
            var ahead = (unit.Position.X - place.X) * Mathf.SideOf(direction);
            if (unit == searchingUnit || !unit.Health.IsAlive || ahead is < -0.5f or > 6) continue;

            var way = (unit.Movement.Position - place).WithZ(0);
            if (!IsClear(place.WithZ(0), way, 0.2f, way.Magnitude - 0.3f)) continue;
            if (IsLaunched(unit.Movement)) launched.Offer(unit, way.Magnitude);
            else grounded.Offer(unit, way.Magnitude);
        }
        return launched.Unit == null ? grounded.Unit : launched.Unit;
    }

    /// <summary>
    /// Calls idle and working units of the caller's side who are near enough to hear the caller. Idle ones walk to the position, and
    /// working ones only get up. Only for levels seen from above.
    /// </summary>
    public void CallFriendlyAIs(Unit caller, float range, Vector3 targetPosition, Vector3 facingDirection)
    {
        foreach (var unit in _allEnemies)
        {
            if (unit == caller || !unit.Health.IsAlive || unit.Faction != caller.Faction || unit.AI == null) continue;
            if (!unit.AI.IsIdle && !unit.AI.IsWorking) continue;
            if (!LevelManager.MovingOnXZ) Log.Error(" XY Calling not implemented ", unit);
            else if (CanHear(unit, caller, range)) unit.AI.WalkTo(targetPosition, facingDirection);
        }
    }

    /// <summary>Gives a headache to all enemies in a box in front of a character.</summary>
    public void CauseHeadaches(CharacterMovement movement, float headacheDistance)
    {
        var source = movement.Unit;
        var reach = headacheDistance / 2;
        var center = movement.Head.WorldCenterOfMass + Vector3.Right * (reach * movement.FacingDirection);
        var colliders = new List<Collider>();
        var others = source.Hero == null ? LayerMasks.Player : LayerMasks.Enemy;
        Physics.OverlapBox(center, new(reach, 1, 2), Quaternion.Identity, colliders, others);
        foreach (var unit in GetAllEnemyUnitsInColliders(colliders, source)) CauseHeadache(unit, source);
    }

    /// <summary>Gives a headache to the enemies on the unit's storey, in a wave that runs outwards from the unit.</summary>
    public void CauseHeadachesAcrossFloor(Unit sourceUnit) => StartRoutine(FloorWideHeadachesRoutine(sourceUnit));

    /// <summary>
    /// Rewards a hero who has the pacifist passive, and has gone up from a storey without killing everybody there: the hero gets health
    /// and experience for each enemy who is still alive, once.
    /// </summary>
    public void TriggerSkippedEnemies(Unit heroUnit, int oldFloor, int healAmount)
    {
        var health = heroUnit.Health;
        foreach (var unit in GetAllEnemiesOnFloor(heroUnit, oldFloor, heroUnit.Faction, includeDead: false))
        {
            if (unit.Movement.SkippedEnemy != null) continue;
            var healed = MathF.Min(healAmount, health.MaxHealth - health.CurrentHealth);
            var room = ExperienceUI.HasInstance ? ExperienceUI.Instance.RunMaxXp - ExperienceUI.Instance.RunXp : 0;
            var experience = Math.Min(unit.Health.XPPoints, room);
            unit.Movement.TriggerBeenSkipped(healed, experience);
            if (healed != 0) health.ReceiveHealing(healed, true);
            if (experience != 0) ExperienceUI.Instance.AddExperience(experience);
        }
    }

    /// <summary>
    /// Takes back the health and the experience that a hero got for sparing the enemies of a storey, when the hero returns to it.
    /// </summary>
    public void CheckForAlreadySkippedEnemiesOnOldFloor(Unit heroUnit, int returnedToFloor)
    {
        foreach (var unit in GetAllEnemiesOnFloor(heroUnit, returnedToFloor, heroUnit.Faction, includeDead: false))
        {
            var marker = unit.Movement.SkippedEnemy;
            if (marker == null) continue;
            if (marker.HealthGained != 0) heroUnit.Health.TakeBackHealing(marker.HealthGained);
            if (marker.XpGained != 0) ExperienceUI.Instance.AddExperience(-marker.XpGained);
            unit.Movement.UndoSkippedEnemy();
        }
    }

    /// <summary>
    /// Spreads a wave from the source, which gives each enemy that it reaches one headache. Enemies who come to the storey within a
    /// second are included, if the wave still runs.
    /// </summary>
    private IEnumerator FloorWideHeadachesRoutine(Unit source)
    {
        const float waveSpeed = 18;
        const float furthestReach = 40;
        const float secondsBetweenPulses = 0.2f;
        const float secondsUntilLateArrivals = 1.1f;
        const int maxPulses = 20;

        var center = source.X;
        var reach = 1f;
        var clock = 0f;
        var sincePulse = 0.3f;
        var pulses = 0;
        var waiting = GetAllEnemiesOnFloor(source, includeDead: false);
        var affected = new List<Unit>();
        while (source != null && waiting.Count > 0 && pulses < maxPulses && reach < furthestReach)
        {
            var hadLateArrivals = clock >= secondsUntilLateArrivals;
            clock += Time.Delta;
            if (!hadLateArrivals && clock >= secondsUntilLateArrivals)
                waiting.AddRange(GetAllEnemiesOnFloor(source, includeDead: false).Except(waiting).Except(affected).ToArray());
            reach += waveSpeed * Time.Delta;
            sincePulse += Time.Delta;
            if (sincePulse >= secondsBetweenPulses)
            {
                sincePulse -= secondsBetweenPulses;
                pulses++;
                var reached = TakeReached(waiting, center, reach);
                reached.ForEach(unit => CauseHeadache(unit, source));
                affected.AddRange(reached);
            }
            yield return null;
        }
    }

    /// <summary>Removes and returns the units that the wave has reached. Units that are gone are dropped from the list.</summary>
    private static List<Unit> TakeReached(List<Unit> waiting, float center, float reach)
    {
        waiting.RemoveAll(static unit => !unit.IsActiveAndEnabled);
        var reached = waiting.FindAll(unit => MathF.Abs(unit.X - center) <= reach);
        waiting.RemoveAll(reached.Contains);
        return reached;
    }

    /// <summary>
    /// Gives a unit a headache after a short random delay. If the source is a hero whose passive gives a big head, the headache comes at
    /// once, and hurts.
    /// </summary>
    private void CauseHeadache(Unit unit, Unit source)
    {
        if (source.Hero != null && PassiveManager.Current.HasBigHead(source.Hero))
        {
            unit.Movement.CausePainfulHeadache(source);
            return;
        }
        var delay = 0.1f + 0.3f * Random.Value * Random.Value;
        unit.StartRoutine(CoroutineUtils.AfterSeconds(delay, unit.Movement.CauseHeadache));
    }

    private static bool IsLaunched(CharacterMovement movement) =>
        movement.Torso.Velocity.Y > 3.5f || movement.IsInAir(movement.ExtraHeight + 1.8f, 0);

    private static bool CanHear(Unit unit, Unit caller, float range)
    {
        var way = (caller.Movement.Position - unit.Movement.Position).WithY(0);
        return way.Magnitude < range && IsClear(unit.Movement.Position, way, 0.2f, way.Magnitude - 0.3f);
    }
}
