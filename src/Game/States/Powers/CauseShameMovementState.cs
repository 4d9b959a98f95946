namespace CornerOffice.States;

/// <summary>Shames the enemies in front, the nearest first. Some hang their heads, and some are slapped and may weep.</summary>
public sealed class CauseShameMovementState : SlowMovementMovementState
{
    private const float SecondsBetweenVictims = 0.2f;

    /// <summary>How many enemies react, how, and with which sound. Used if the clip gives no values of its own.</summary>
    public AnimationMessageData? shameData;

    public CharacterMovementState? playSlappedState;
    public int numberOfSlappedEnemies;
    public int numberOfSlaps = 2;
    public float slapInterval = 0.3f;
    public float slapDelay;
    public float slapForce = 10;

    /// <summary>The force that holds enemies in place. If this or <see cref="holdEnemyInPlaceTime"/> is 0, nobody is held.</summary>
    public float holdEnemyInPlaceForce = 150;
    public float holdEnemyInPlaceTime = 0.6f;
    public Vector3 holdEnemyInPlaceLocalOffset = new(0, 0.4f, 0);

    /// <summary>Whether held enemies look up and are slowly lifted.</summary>
    public bool angleHeldEnemyUpward = true;

    /// <summary>Whether enemies are hit from behind. Afterwards, all of them except bosses are on nobody's side for a while.</summary>
    public bool spankInstead;

    public bool causeWeeping;
    public EffectSoundBank? weepingSound;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        data ??= shameData;
        base.PerformAction(character, physics, data);
        var units = UnitManager.Instance.GetAllEnemiesOnFloorInDirection(character.Unit, character.FacingDirection);
        UnitManager.SortUnitsByDistance(character.Position, units);
        Log.Info($" PerformAction   ... shame {data != null} units.count {units.Count} numberOfSlappedEnemies {numberOfSlappedEnemies}");
        CoroutineUtils.StartCoroutine(CauseShameRoutine(character.Unit, units, data));
    }

    private static bool IsLiving(Unit unit) => unit != null && unit.Health.IsAlive;

    private static void React(Unit unit, AnimationMessageData data)
    {
        if (data.playMovementState != null) unit.Movement.TryImposeMovementState(data.playMovementState, forceInterrupt: true);
        if (data.sound != null) DelayedTalking.AnswerSoon(unit, data.sound);
    }

    /// <summary>Shames the enemies one after another. This goes on after the caster has left the move.</summary>
    private IEnumerator CauseShameRoutine(Unit caster, List<Unit> units, AnimationMessageData? data)
    {
        foreach (var unit in units.Take(data?.count ?? 0))
        {
            yield return Wait.Seconds(SecondsBetweenVictims);
            if (IsLiving(unit)) React(unit, data!);
        }
        foreach (var unit in units.Take(numberOfSlappedEnemies))
        {
            if (caster != null && IsLiving(unit)) Slap(caster, unit);
            yield return Wait.Seconds(SecondsBetweenVictims);
        }
        if (!causeWeeping) yield break;
        foreach (var unit in units.Take(numberOfSlappedEnemies))
        {
            if (IsLiving(unit)) Weep(unit);
            yield return Wait.Seconds(SecondsBetweenVictims);
        }
    }

    private void Slap(Unit caster, Unit unit)
    {
        if (spankInstead)
        {
            if (LevelManager.MovingOnXZ) Log.Error("Not implemented", this);
            unit.Movement.ForceFacingDirection(Mathf.SideOf(unit.Position.X - caster.Position.X));
        }
        SlapManager.ApplyForceSlap(caster, unit, damageData, playSlappedState, numberOfSlaps, slapDelay, slapInterval, slapForce,
            holdEnemyInPlaceForce, holdEnemyInPlaceTime, holdEnemyInPlaceLocalOffset, angleHeldEnemyUpward, spankInstead);
    }

    private void Weep(Unit unit)
    {
        if (unit.AnimationMessages is not { } messages) return;
        messages.Cry(0.4f);
        if (weepingSound == null) return;
        messages.Talk(0.6f);
        weepingSound.Play(unit.Position);
    }
}
