namespace CornerOffice.States;

/// <summary>
/// The boss leaves the arena, and enemies come in from the edges of the screen. When all are beaten, he is back in the middle, the heroes
/// are back at their places, and their abilities are silenced for a while.
/// </summary>
public sealed class RoroduzadCallInWhiteZone : SlowMovementMovementState
{
    private const float InvulnerableSeconds = 5;
    private const float SilenceSeconds = 25;
    private static readonly Vector3 _hidingPlace = new(500, 500, 0);

    public CharacterMovementState? heroRecoverState;
    public CharacterMovementState? recoverState;
    [Template] public Unit enemyPrefab = null!;

    /// <summary>The effect that grows from where the boss stood, and makes the room white.</summary>
    [Template] public CameraWhiteOutBlast? blastPrefab;

    /// <summary>Seconds between two enemies.</summary>
    public float spawnEnemyRate = 0.4f;

    /// <summary>Seconds for which enemies come.</summary>
    public float spawnEnemyTime = 12;

    /// <summary>Seconds before the spawning of enemies begins. The first enemy comes <see cref="spawnEnemyRate"/> seconds later.</summary>
    public float spawnDelay = 1;

    /// <summary>The number of living enemies at which no more come.</summary>
    public int spawnEnemyTarget = 16;
    public EnemyWaveInfo? waveSpawnOnExit;
    public EffectSoundBank? zoneAppearSound;
    public EffectSoundBank? zoneDisappearSound;

    private List<Vector3> _originalHeroPositions = [];
    private List<Health> _spawnedEnemies = [];
    private int _nextEdge;
    private float _spawnCounter;
    private bool _isAway;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        EffectsController.CreateCameraWhiteOutBlast(character.Position);
        if (blastPrefab != null) Instantiate(blastPrefab, character.Position, Quaternion.Identity);

        character.Health.RemoveEmbeddedObjects();
        character.Health.SetInvulnerable(InvulnerableSeconds);
        MoveBoss(character, _hidingPlace, isAway: true);
        _originalHeroPositions = UnitManager.Instance.GetHeroPositions();
        _spawnedEnemies = [];
        _nextEdge = Random.Range(0, 9);
        zoneAppearSound.Play(Vector3.Zero);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (time < spawnDelay) return;
        if (time < spawnDelay + spawnEnemyTime) Summon();
        else if (_spawnedEnemies.Count == 0) character.ExitState();
        RemoveBeatenAndLost();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_isAway) Return(character);
        base.ExitState(character, input, physics, time);
    }

    private void MoveBoss(CharacterMovement boss, Vector3 place, bool isAway)
    {
        _isAway = isAway;
        boss.Torso.IsKinematic = false;
        boss.CharacterPhysics.TeleportToPosition(boss.Torso.Rotation, place, stopMotion: true);
        boss.Torso.IsKinematic = isAway;
    }

    private void Summon()
    {
        if (_spawnedEnemies.Count >= spawnEnemyTarget) return;
        _spawnCounter += Time.Delta;
        if (_spawnCounter < spawnEnemyRate) return;
        _spawnCounter -= spawnEnemyRate;
        SpawnEnemy();
    }

    private void SpawnEnemy()
    {
        var enemy = Instantiate(enemyPrefab, FindPlaceAtEdge(_nextEdge++ % 4), Quaternion.Identity);
        _spawnedEnemies.Add(enemy.Health);
        if (enemy.AI is not { } ai || UnitManager.Instance.GetNearestHero(enemy.Position) is not { } hero) return;

        // The AI looks for opponents only from its first frame on, so it is given its first target here.
        ai.SetMoveOnXZPlane(onXZ: true);
        ai.AssignEnemyTarget(hero);
        ai.RunTowardsTarget(1);
    }

    private static Vector3 FindPlaceAtEdge(int edge)
    {
        var along = Random.Range(0.25f, 0.75f);
        Vector3 point = edge switch
        {
            0 => new(-0.1f, along),
            1 => new(1.1f, along),
            2 => new(along, -0.17f),
            _ => new(along, 1.1f),
        };
        var ray = Camera.Main!.ViewportPointToRay(point);
        return Physics.Raycast(ray.Origin, ray.Direction, out var hit) ? hit.Point : Vector3.Zero;
    }

    /// <summary>
    /// Removes beaten enemies, and kills those that were thrown far out of view, because the phase ends only when none is left.
    /// </summary>
    private void RemoveBeatenAndLost()
    {
        for (var i = _spawnedEnemies.Count - 1; i >= 0; i--)
        {
            var health = _spawnedEnemies[i];
            if (health == null || !health.IsAlive) _spawnedEnemies.RemoveAt(i);
            else if (IsFarOffScreen(health.Unit)) health.TakeDamage(new(null, health.CurrentHealth, DamageType.OutOfBounds, data: null));
        }
    }

    private static bool IsFarOffScreen(Unit unit) =>
        Camera.Main!.WorldToViewportPoint(unit.Position.WithY(0)) is { X: < -0.3f or > 1.3f } or { Y: < -0.33f or > 1.2f };

    private void Return(CharacterMovement boss)
    {
        Log.Info(" **********************************    EXIT WHITEOUT ZONE   ************************* ");
        var units = UnitManager.Instance;
        boss.Health.RemoveEmbeddedObjects();
        boss.Health.RemoveConstrainingObjects();
        MoveBoss(boss, Vector3.Up, isAway: false);
        if (_originalHeroPositions.Count > 0) units.ResetHeroPositions(_originalHeroPositions);
        if (units.GetHeroCenter().WithY(0) is var toHeroes && toHeroes != Vector3.Zero) boss.ForceFacingDirection(toHeroes.Normalized);
        if (heroRecoverState != null)
        {
            units.StunHeroes(1);
            units.PlayHeroMovementStates(heroRecoverState);
        }

        if (LevelBuilderController.HasInstance) LevelBuilderController.Instance.RestoreBoundaries();
        if (CameraWhiteOut.HasInstance) CameraWhiteOut.Instance.WhiteOut(on: false);
        units.ClearCorpses();
        if (recoverState != null) boss.QueueMovementState(recoverState);

        foreach (var hero in units.LivingHeroes) hero.Movement.TryCollectAllCollectibles();
        // This silences all heroes, not only the leading one. The method needs that hero only for the position of an effect, and
        // CreateHeroSilencedEffect does nothing.
        if (ActivePassiveManager.HasInstance && units.GetLeadingHero() is { } leading)
            ActivePassiveManager.Instance.SetHeroSilenced(silence: true, leading, SilenceSeconds);
        if (waveSpawnOnExit != null && EnemyWaveSpawner.HasInstance) EnemyWaveSpawner.Instance.SpawnGuarenteedEnemies(waveSpawnOnExit);
        zoneDisappearSound.Play(Vector3.Zero);
    }
}
