namespace CornerOffice.Abilities;

/// <summary>
/// An ability that makes the nearest enemies play a movement state. It can also hurt them, lift them, or make them change sides.
/// </summary>
public sealed class ActivePassiveCauseEnemyMove : ActivePassiveActOnCooldown
{
    private const float AllAroundDegrees = 180;
    private const float SecondsBetweenBursts = 0.25f;
    private const float ProjectileSeconds = 0.5f;
    private const float HealingDelaySeconds = 0.45f;
    private const float HealingLineDelaySeconds = 0.3f;

    public CharacterMovementState movementState = null!;

    /// <summary>
    /// The state that enemies play instead of <see cref="movementState"/> while any player has a passive with
    /// <see cref="PassiveData.thirdEye"/>.
    /// </summary>
    public CharacterMovementState? alternateThirdEyeMovementState;

    /// <summary>The highest number of enemies that one action affects.</summary>
    public int count = 2;

    /// <summary>The range, in units. It grows with the hero's passives if <see cref="expandWithCollectRange"/> is set.</summary>
    public float minRange = 1.8f;
    public bool expandWithCollectRange = true;

    /// <summary>
    /// The largest angle between the hero's facing and an enemy, in degrees. At 180 or more, enemies all around are affected.
    /// </summary>
    public float sightAngle = 1000;

    public bool affectBosses = true;

    /// <summary>Whether an enemy who is already in the state may be hit again.</summary>
    public bool canRetargetEnemies = true;

    /// <summary>Whether the cooldown runs only while the player doesn't move the hero.</summary>
    public bool onlyWhenStandingStill;

    public DamageData? causeDamage;

    /// <summary>Seconds from the action to the damage.</summary>
    public float damageDelay = 1.5f;

    /// <summary>Whether the enemy becomes neutral until the damage is dealt. Bosses never do.</summary>
    public bool switchEnemySide;

    /// <summary>Whether the hero gains a point of health for each enemy that is hit.</summary>
    public bool delayedHeal;

    public bool createArcLine = true;
    public bool causeExplosion;
    public bool causeProjectile;
    [Template] public Explosion? explosionPrefab;
    [Template] public GameObject? projectilePrefab;
    public float explosionDelay = 1.5f;

    public bool levitateTargetCharacter;
    public float levitateTime = 4;
    public float levitateTimeForBoss = 4;

    /// <summary>
    /// The state that an enemy plays after levitating. If it is null, the enemy just stops playing <see cref="movementState"/>.
    /// </summary>
    public CharacterMovementState? releaseMovementState;

    /// <summary>The state that a boss plays after levitating. Null stands for <see cref="releaseMovementState"/>.</summary>
    public CharacterMovementState? bossReleaseMovementState;

    private float _delayedHealDelay;
    private Unit? _delayedHealTarget;
    private float _lastCooldownTime;

    public override bool CanPerformPassive(Unit unit) => IsInterruptible(unit);

    public override void InitialSetup(Unit unit) => _lastCooldownTime = coolDownTime;

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (onlyWhenStandingStill) HoldCooldownWhileSteered(unit);
        if (_delayedHealDelay <= 0) return;
        _delayedHealDelay -= t;
        if (_delayedHealDelay <= 0 && _delayedHealTarget != null)
            EffectsController.CreateHealingArcLine(MouthOf(_delayedHealTarget), MouthOf(unit));
    }

    public override bool PerformPassiveAction(Unit unit)
    {
        var state = PassiveManager.Current.ThirdEye ? alternateThirdEyeMovementState ?? movementState : movementState;
        var taken = 0;
        foreach (var enemy in FindCandidates(unit))
        {
            if (taken >= count) break;
            if ((enemy.IsBoss && !affectBosses) || (!canRetargetEnemies && enemy.Movement.IsCurrentlyPlaying(state))) continue;
            Impose(unit, enemy, state);
            RequestEffects(unit, enemy, explosionDelay + SecondsBetweenBursts * taken++);
            Afflict(unit, enemy);
        }
        _lastCooldownTime = _moveObject.CoolDown;
        return taken > 0;
    }

    /// <summary>Hangs a character in the air for some seconds, even if the ability ends meanwhile.</summary>
    public void CreateJoint(CharacterMovement character, Vector3 hangFromPoint, Vector3 direction, float time) =>
        CoroutineUtils.StartCoroutine(CreateJointRoutine(character, hangFromPoint, direction, time));

    private IEnumerator CreateJointRoutine(CharacterMovement character, Vector3 hangFromPoint, Vector3 direction, float time) =>
        MidAirHang.Run(character, hangFromPoint, direction, time, movementState, Release);

    protected override IEnumerable<string> FindFaults()
    {
        if (switchEnemySide && causeDamage is null) yield return "switchEnemySide needs causeDamage";
    }

    private void HoldCooldownWhileSteered(Unit hero)
    {
        if (hero.Movement.Input.CameraNormalisedXZDirection == Vector3.Zero) _lastCooldownTime = _moveObject.CurrentCoolDownTime;
        else _moveObject.CurrentCoolDownTime = _lastCooldownTime;
    }

    private List<Unit> FindCandidates(Unit hero)
    {
        var range = expandWithCollectRange ? Reach(hero, minRange) : minRange;
        if (sightAngle >= AllAroundDegrees) return FindVisibleEnemies(hero, range);
        var ahead = UnitManager.Instance.FindEnemiesInSight(hero, sightAngle, range, includeDead: false, includeNeutrals: true);
        UnitManager.SortUnitsByDistance(hero.Position, ahead);
        return ahead;
    }

    private void Impose(Unit hero, Unit enemy, CharacterMovementState state)
    {
        if (switchEnemySide) enemy.Movement.SwitchSideAndTryMove(causeDamage!.GetDamageObject(hero.Hero, enemy.Health), state, damageDelay);
        else if (!enemy.Movement.IsCurrentlyPlaying(state)) enemy.Movement.TryImposeMovementState(state, forceInterrupt: true);
        activateSound.Play(hero.Position);
    }

    private void RequestEffects(Unit hero, Unit enemy, float delay)
    {
        if (createArcLine) EffectsController.CreateArcLine(MouthOf(hero), MouthOf(enemy));
        if (causeExplosion && explosionPrefab != null)
            EffectsController.MakeDelayedExplosion(hero.Movement, enemy.Movement.Head, explosionPrefab, delay, enemy.HeadPosition);
        if (causeProjectile && projectilePrefab != null)
            EffectsController.MakeDelayedProjectile(hero.Movement, enemy.Movement.Head, projectilePrefab, delay, ProjectileSeconds);
    }

    private void Afflict(Unit hero, Unit enemy)
    {
        if (causeDamage != null) enemy.GameObject.AddComponent<DamageAfterTime>().Setup(causeDamage, enemy.Health, damageDelay, hero.Hero);
        if (delayedHeal)
        {
            hero.Health.DelayedHealing(1, HealingDelaySeconds);
            _delayedHealDelay = HealingLineDelaySeconds;
            _delayedHealTarget = enemy;
        }
        if (!levitateTargetCharacter) return;
        var time = enemy.IsBoss ? levitateTimeForBoss : levitateTime;
        CreateJoint(enemy.Movement, enemy.Position.WithY(MidAirHang.Height), hero.FlatDirectionTo(enemy), time);
    }

    private void Release(CharacterMovement character)
    {
        if (!character.Health.IsAlive) return;
        var state = character.Unit.IsBoss ? bossReleaseMovementState ?? releaseMovementState : releaseMovementState;
        if (state is null)
        {
            character.TryExitState(movementState);
            return;
        }
        character.PlayMovementState(state, forceInterrupt: false);
        character.HeadBecomeFragile(isFragile: true);
    }
}
