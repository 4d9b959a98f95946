namespace CornerOffice.Weapons;

/// <summary>A lure. Enemies around it run to it, and are distracted there.</summary>
public sealed class PheromoneAttractor : AreaBomb
{
    private const float WarmUpSeconds = 2;

    [Authored] private EffectSoundBank? _pheromoneSoundActivate;

    /// <summary>The state that the attracted enemies play when they have arrived.</summary>
    [Authored] private CharacterMovementState _pheromonesMovementState = null!;

    [Authored] private ParticleSystem _pheromonesParticles = null!;

    protected override void OnBegin()
    {
        _pheromonesParticles.Transform.Rotation = Quaternion.LookRotation(Vector3.Up, Vector3.Back);
        _pheromonesParticles.GameObject.SetActive(true);
        StartRoutine(AttractEnemies());
    }

    public IEnumerator AttractEnemies()
    {
        Bounce.SetTargets(0.5f, 0.5f, 0.5f);
        yield return Wait.Seconds(WarmUpSeconds);
        Pop(_pheromoneSoundActivate);
        foreach (var character in CharactersInRange())
            StartRoutine(EnemiesWalkTowardsPheromonesRoutine(character, Transform.Position.X - character.Position.X));
    }

    public IEnumerator EnemiesWalkTowardsPheromonesRoutine(CharacterMovement character, float xDifference)
    {
        // Staff who still wait for the heroes to arrive are left out.
        if (character.AI == null || !character.Enabled || character.RunSpeed <= 0) yield break;
        var seconds = MathF.Abs(xDifference) / character.RunSpeed;
        Log.Info($"{xDifference / character.RunSpeed}");
        character.ForceFacingDirection(xDifference >= 0 ? 1 : -1);
        character.AI.TransitionToRunningForwardState(seconds);
        yield return Wait.Seconds(seconds);
        if (character == null || !character.Health.IsAlive) yield break;
        var isDistracted = character.PlayMovementState(_pheromonesMovementState, forceInterrupt: false);

        // In the middle of a blow, staff finish the blow first. Only bosses then forget about the lure.
        if (!isDistracted && character.idleIgnoreDistractionsState == null) character.QueueMovementState(_pheromonesMovementState);
    }
}
