/*
 * Runs two independent coroutines for each series of slaps: HoldEnemyInPlace pins the victim to a
 * hold object and turns it, and ApplyForceSlapToEnemyRoutine lets a SlapSeries strike at
 * intervals. Neither waits for the other, so a victim that can't be held is slapped all the same.
 * The holds of all victims share one static list, through which ConstrainingObjectRelease can end
 * them early.
 */
namespace CornerOffice.States;

/// <summary>Slaps characters from afar, and holds them still for it. In scenes without this manager, slaps make no sound.</summary>
public sealed class SlapManager : SingletonBehaviour<SlapManager>, IConstraining
{
    private const float SpankedNeutralSeconds = 20;

    [PerRun] private static readonly List<GameObject> _currentConstrainingHolds = [];

    /// <summary>How many series of slaps there have been. Each series begins on the opposite side from the previous one.</summary>
    [PerRun] private static int _timesTriggered;

    [Authored] private EffectSoundBank? _slapSound;

    /// <summary>Starts a series of slaps, which goes on by itself.</summary>
    public static void ApplyForceSlap(Unit causingUnit, Unit enemy, DamageData? damageData, CharacterMovementState? playAnimationState,
        int numberOfSlaps, float slapDelay, float slapInterval, float slapForce, float holdEnemyInPlaceForce, float holdEnemyInPlaceTime,
        Vector3 holdEnemyInPlaceLocalOffset, bool angleHeldEnemyUpward, bool spankInstead)
    {
        CoroutineUtils.StartCoroutine(HoldEnemyInPlace(
            causingUnit, enemy, holdEnemyInPlaceForce, holdEnemyInPlaceTime, holdEnemyInPlaceLocalOffset, angleHeldEnemyUpward,
            spankInstead));
        if (playAnimationState != null) enemy.Movement.TryImposeMovementState(playAnimationState, forceInterrupt: true);
        // The number is raised before use, so the first series gets 1 and the second 2. SlapSeries
        // takes its starting side from whether the number is odd.
        var series = new SlapSeries(causingUnit, enemy, damageData, numberOfSlaps, slapForce, spankInstead, ++_timesTriggered);
        CoroutineUtils.StartCoroutine(ApplyForceSlapToEnemyRoutine(series, enemy, slapDelay, slapInterval, spankInstead));
    }

    /// <summary>
    /// Holds a standing character, and turns it towards the caster, or away from the caster if <paramref name="spankInstead"/> is true.
    /// Bosses are not held.
    /// </summary>
    public static IEnumerator HoldEnemyInPlace(
        Unit causingUnit, Unit enemy, float force, float time, Vector3 localOffset, bool angleHeldEnemyUpward, bool spankInstead)
    {
        if (force <= 0 || time <= 0 || enemy.IsBoss || !enemy.Movement.IsNearGround()) yield break;
        Log.Info($"Hold in place {force}");
        var hold = JointUtils.CreateHold(spankInstead ? enemy.Movement.Spine2 : enemy.Movement.Torso, localOffset, force);
        _currentConstrainingHolds.Add(hold);
        if (HasInstance) enemy.Health.AddConstrainingObject(Instance);

        // Direction and height are worked out once. The victim doesn't follow a caster who moves
        // during the hold.
        var rotation = GetHoldRotation((causingUnit.Position - enemy.Position).WithY(0).Normalized, angleHeldEnemyUpward, spankInstead);
        var height = GetHoldHeight(enemy);
        for (; time > 0 && hold != null && enemy != null; time -= Time.Delta)
        {
            yield return Wait.EndOfFrame;
            // ConstrainingObjectRelease may have destroyed the hold during the wait, so it must be
            // checked again before it is moved.
            if (hold == null) break;
            var place = hold.Transform.Position;
            if (angleHeldEnemyUpward) place += Vector3.Up * (1.5f * Time.Delta);
            // This moves by up to 3 units per second, twice the rise above, so a spanked victim
            // reaches the target height even if it is angled upward.
            if (spankInstead) place = Vector3.MoveTowards(place, new(place.X, height, 0.15f), 3 * Time.Delta);
            hold.Transform.SetPositionAndRotation(place, Quaternion.Lerp(hold.Transform.Rotation, rotation, 12 * Time.Delta));
        }
        _currentConstrainingHolds.Remove(hold!);
        if (hold != null) Destroy(hold);
        if (enemy == null) yield break;
        // Runs after an early release too. It ends whatever state the victim is in by then, not
        // only the one that ApplyForceSlap imposed.
        if (enemy.Health.IsAlive) enemy.Movement.ExitState();
        if (HasInstance) enemy.Health.RemoveConstrainingObject(Instance);
    }

    /// <summary>Releases all held characters, even if only one of them must be free.</summary>
    public void ConstrainingObjectRelease(Health health)
    {
        foreach (var hold in _currentConstrainingHolds)
            if (hold != null) Destroy(hold);
        _currentConstrainingHolds.Clear();
    }

    private static IEnumerator ApplyForceSlapToEnemyRoutine(SlapSeries series, Unit enemy, float delay, float interval, bool spankInstead)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        // The wait also follows the last slap, so the change of faction comes one interval later.
        // With three slaps, a delay of 0.5 and an interval of 0.4, the slaps fall at 0.5, 0.9 and
        // 1.3 s, and the change at 1.7 s.
        for (var timeTaken = 0f; !series.IsOver; timeTaken += interval)
        {
            var point = series.Slap();
            if (series.IsOver) Log.Info($"Final slap {timeTaken}");
            if (HasInstance) Instance._slapSound.Play(point);
            yield return Wait.Seconds(interval);
        }
        if (spankInstead && enemy != null && !enemy.IsBoss) enemy.AssignNewFaction(FactionType.Neutral, SpankedNeutralSeconds);
    }

    /// <summary>
    /// With the caster to the right, toCaster is (1, 0, 0). The victim then faces (1, 0, 0), or (1,
    /// 2, 0) if angled. If spanked, it faces (-1, -3, 1), or (-1, -2, 0) if angled, because the
    /// minus applies after PlusY.
    /// </summary>
    private static Quaternion GetHoldRotation(Vector3 toCaster, bool isAngled, bool isSpanked) => (isAngled, isSpanked) switch
    {
        (false, false) => Quaternion.LookRotation(toCaster),
        (false, true) => Quaternion.LookRotation(new Vector3(0, -3, 1) - toCaster),
        (true, false) => Quaternion.LookRotation(toCaster.PlusY(2)),
        (true, true) => Quaternion.LookRotation(-toCaster.PlusY(2), new(0, 1, 1)),
    };

    /// <summary>
    /// Measures from the footing up to 3 units below. Ground at 0 and an ExtraHeight of 0.5 give
    /// 1.25. Without footing in reach, the victim keeps its own height.
    /// </summary>
    private static float GetHoldHeight(Unit enemy) =>
        Physics.SphereCast(enemy.Position, 0.2f, Vector3.Down, out var hit, 3, LayerMasks.Footing)
            ? hit.Point.Y + 0.7f * enemy.Movement.ExtraHeight + 0.9f
            : enemy.Position.Y;
}
