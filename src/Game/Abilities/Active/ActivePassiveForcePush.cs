namespace CornerOffice.Abilities;

/// <summary>An ability that holds the nearest enemies one after the other, slaps each from alternating sides, and shoves it away.</summary>
public sealed partial class ActivePassiveForcePush : ActivePassiveActOnCooldown, IConstraining
{
    private const float HoldTurnRate = 12;
    private const float HoldRiseSpeed = 1.5f;

    public float force = 7;
    public float upwardForce = 7;

    /// <summary>The range, in units, to which the hero's <see cref="CharacterMovement.ExtraCollectRange"/> is added.</summary>
    public float minRange = 1.8f;

    /// <summary>Enemies within this distance of the shoved enemy are shoved, too.</summary>
    public float blastArea = 3;

    /// <summary>
    /// The number of enemies to shove during one cooldown. If fewer are in reach, the ability tries again while it cools down. Each try can
    /// shove up to this number, so the total can be higher. If a player has a passive with
    /// <see cref="PassiveData.shoveCanDeflectProjectiles"/>, the ability also tries to deflect at least this number of projectiles.
    /// </summary>
    public int numberOfEnemies = 1;

    /// <summary>Seconds between two enemies.</summary>
    public float enemyInterval = 0.3f;
    public int numberOfSlaps = 1;

    /// <summary>Seconds between two slaps.</summary>
    public float slapInterval = 0.2f;
    public float slapForce = 5;
    public EffectSoundBank? slapSound;
    public CharacterMovementState? playAnimationState;

    /// <summary>Seconds for which an enemy is held before it is shoved.</summary>
    public float holdEnemyInPlaceTime;
    public float holdEnemyInPlaceForce = 160;
    public Vector3 holdEnemyInPlaceLocalOffset = new(0, -0.15f, 0);
    public bool angleHeldEnemyUpward;

    /// <summary>Whether shoved enemies fly head first, and hurt themselves and those they hit.</summary>
    public bool dealDamageToOtherUnits;

    private readonly List<Unit> _alreadyAffectedEnemies = [];
    private int _remainingShoves;
    private int _timesTriggered;

    private EnemyHolds Holds => field ??= new(this);

    public override void StartNewCooldown()
    {
        base.StartNewCooldown();
        _remainingShoves = numberOfEnemies;
        _alreadyAffectedEnemies.Clear();
        RenewDeflections();
    }

    public override bool PerformPassiveAction(Unit unit)
    {
        var reach = Reach(unit, minRange);
        var enemies = FindVisibleEnemies(unit, reach);
        for (var i = enemies.Count - 1; i >= 0; i--)
            if (_alreadyAffectedEnemies.Contains(enemies[i]) || !enemies[i].Movement.IsNearGround()) enemies.RemoveAt(i);

        if (enemies.Count > 0) Push(unit, [.. KeepFirst(enemies, numberOfEnemies)]);
        else if (PassiveManager.Current.ShoveCanDeflectProjectiles) DeflectProjectiles(unit, reach);
        return _remainingShoves <= 0 && _remainingDeflections <= 0;
    }

    public override void ExitPassiveAction() => Holds.DestroyAll();

    /// <summary>Releases all held enemies, even if only one of them has to be released.</summary>
    public void ConstrainingObjectRelease(Health health) => Holds.DestroyAll();

    private void Push(Unit hero, List<Unit> enemies)
    {
        _alreadyAffectedEnemies.AddRange(enemies);
        _remainingShoves -= enemies.Count;
        _timesTriggered++;
        CoroutineUtils.StartCoroutine(AffectAllEnemiesRoutine(hero, enemies));
    }

    private IEnumerator AffectAllEnemiesRoutine(Unit unit, List<Unit> affectedEnemies)
    {
        foreach (var enemy in affectedEnemies)
        {
            if (unit != null && enemy != null) CoroutineUtils.StartCoroutine(ApplyForcePushEffectsToEnemyRoutine(unit, enemy));
            yield return Wait.Seconds(enemyInterval);
        }
    }

    private IEnumerator ApplyForcePushEffectsToEnemyRoutine(Unit unit, Unit enemy)
    {
        CoroutineUtils.StartCoroutine(HoldEnemyInPlace(unit, enemy));
        if (playAnimationState != null) enemy.Movement.TryImposeMovementState(playAnimationState, forceInterrupt: true);
        var slaps = new SlapSeries(unit, enemy, damageData: null, numberOfSlaps, slapForce, isSpank: false, _timesTriggered);
        while (!slaps.IsOver)
        {
            slapSound.Play(slaps.Slap());
            yield return Wait.Seconds(slapInterval);
        }
        if (force > 0 || upwardForce > 0) CoroutineUtils.StartCoroutine(ShoveEnemyRoutine(unit, enemy));
    }

    private IEnumerator HoldEnemyInPlace(Unit unit, Unit enemy)
    {
        if (holdEnemyInPlaceForce <= 0 || holdEnemyInPlaceTime <= 0 || enemy.IsBoss || !enemy.Movement.IsNearGround()) yield break;
        Log.Info($"Hold in place {holdEnemyInPlaceForce}");
        var handle = Holds.Take(enemy, holdEnemyInPlaceLocalOffset, holdEnemyInPlaceForce);
        var rotation = Quaternion.LookRotation(enemy.FlatDirectionTo(unit).PlusY(angleHeldEnemyUpward ? 2 : 0));
        for (var left = holdEnemyInPlaceTime; left > 0; left -= Time.Delta)
        {
            yield return Wait.EndOfFrame;
            if (handle == null) break;
            handle.Rotation = Quaternion.Lerp(handle.Rotation, rotation, HoldTurnRate * Time.Delta);
            if (angleHeldEnemyUpward) handle.Position += Vector3.Up * (HoldRiseSpeed * Time.Delta);
        }
        Holds.LetGo(enemy, handle!);
    }

    private IEnumerator ShoveEnemyRoutine(Unit unit, Unit enemy)
    {
        for (var left = holdEnemyInPlaceTime; left > 0 && Holds.IsHolding(enemy); left -= Time.Delta) yield return null;
        ActivePassiveManager.TriggerShovePassive(unit == null || enemy == null ? [] : ShoveAround(unit, enemy));
    }

    /// <summary>Shoves an enemy and those around it whom the hero can see. Returns the <see cref="Health"/> of each.</summary>
    private List<Health> ShoveAround(Unit hero, Unit pushed)
    {
        var targets = blastArea > 0
            ? UnitManager.Instance.FindNearestEnemyUnits(hero, pushed.Position, blastArea, includeDead: false)
            : [pushed];
        if (targets.Count > 0) activateSound.Play(hero.Position);
        targets.RemoveAll(target => !CanSee(hero, target));
        var main = hero.FlatDirectionTo(pushed);
        foreach (var target in targets) Shove(hero, target, main, target == pushed ? main : pushed.FlatDirectionTo(target));
        return targets.ConvertAll(static target => target.Health);
    }

    private void Shove(Unit hero, Unit target, Vector3 main, Vector3 outward)
    {
        var body = target.Movement;
        target.Health.RemoveConstrainingObjects();
        EffectsController.MakeBigDustBlast(target.Position, outward);
        EffectsController.CreateWindParticles(count: 6, target.Position, radius: 0.5f, outward * force, explosionForce: 1);

        var velocity = (0.65f * main + 0.35f * outward) * force + Vector3.Up * upwardForce;
        var point = (target.Position - 0.2f * main).WithY(dealDamageToOtherUnits ? target.Position.Y + 0.3f : -0.05f);
        var shove = Damage.Shove(hero, point, velocity, explosionForce: 0, dealDamageToOtherUnits ? body.Head : body.Torso);
        if (target.IsBoss) shove.damageAmount = PassiveManager.Current.GetExtraFallDamage();
        target.Health.TakeDamage(shove);
        body.HeadBecomeFragile(isFragile: true);
        if (!dealDamageToOtherUnits) return;

        body.FallingDamageCalculator.SetToFallingState();
        body.Head.Haul(velocity * 2, 0.4f);
        body.Spine2.Haul(velocity * 1.5f, 0.3f);
        body.Spine1.Haul(velocity * 1.3f, 0.3f);
    }
}
