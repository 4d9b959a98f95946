namespace CornerOffice.States;

/// <summary>
/// Teleports the character after a moment. Enemies at the destination are pushed aside. Enemies near the place that the character leaves
/// are drawn toward that place.
/// </summary>
public sealed class TeleportMovementState : CharacterMovementState
{
    // Enemies are pushed ShoveLead seconds before the end of the state. The character teleports JumpLead seconds before the end.
    private const float ShoveLead = 0.15f;
    private const float JumpLead = 0.05f;

    private const float SmellRange = 1.6f;

    [Template] public GameObject? spawnObjectBehind;
    public float teleportTime = 0.25f;
    public float teleportDistance = 3;

    /// <summary>
    /// How strongly sideways movement is slowed down until the teleport. Any value above 0 also lifts the torso against gravity until
    /// then.
    /// </summary>
    public float slowAmount;

    public float raiseFromGround = 1.2f;
    public EffectSoundBank? teleportSound;
    public bool teleportParticles = true;
    public bool teleportToEnemy;

    public bool knockAwayEnemies = true;
    public float knockAwayEnemiesRange = 1.2f;
    public float knockAwayEnemiesForce = 1.3f;

    /// <summary>The distance within which enemies that are pushed also take the state's damage.</summary>
    public float damageEnemiesRange;

    /// <summary>
    /// Whether the character goes to a free place at a distance from the target of its AI. Only used in levels that are seen from above.
    /// </summary>
    public bool avoidHero;

    /// <summary>Whether the character breaks the bricks where it arrives.</summary>
    public bool destroyGround;

    private bool _hasShovedEnemies;
    private bool _hasTeleported;
    private Vector3 _teleportPoint;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.RequireComponent<AssignCharacterLayers>().StartDodging(float.PositiveInfinity);
        character.Health.SetInvulnerable(teleportTime + 0.06f);
        character.CharacterColors.GrowBrighter();
        _teleportPoint = TeleportDestination.Choose(this, character);
        MakeSparks(10);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (slowAmount > 0 && !_hasTeleported) Hang(character.Torso);
        if (!_hasShovedEnemies && time > teleportTime - ShoveLead) MakeRoom(character);
        if (!_hasTeleported && time >= teleportTime - JumpLead) Jump(character, physics);
        if (time >= teleportTime) character.ExitState();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.RequireComponent<AssignCharacterLayers>().StopDodging();
        character.CharacterColors.Flash();
        base.ExitState(character, input, physics, time);
    }

    public override bool IsDodging() => true;

    /// <summary>Pushes enemies away from a point. A negative force draws them toward it.</summary>
    public static void KnockAwayEnemies(
        CharacterMovement character, Vector3 point, float range, float force, DamageData? damageData, float damageRange)
    {
        foreach (var (health, _) in Surroundings.FindUnits(point, range, LayerMasks.Enemy))
        {
            if (health == character.Health) continue;
            var way = (health.Unit.Position - point).WithY(0);
            if (!LevelManager.MovingOnXZ) way.Z = 0;

            var velocity = (way.Normalized * (force * Surroundings.ShoveFactor(way.Magnitude, range))).WithY(1);
            health.TakeDamage(Damage.Shove(character.Unit, point, velocity, force));
            health.Unit.Movement.HeadBecomeFragile(isFragile: true);
            if (damageData != null && way.Magnitude < damageRange)
                health.TakeDamage(damageData.GetDamageObject(character.Unit.Hero, health));
        }
    }

    private void Hang(Rigidbody torso)
    {
        torso.EaseX(0, slowAmount);
        torso.Velocity += Vector3.Up * ((4 - Physics.Gravity.Y) * Time.Delta);
    }

    private void MakeRoom(CharacterMovement character)
    {
        _hasShovedEnemies = true;
        if (teleportParticles) EffectsController.CreateSmallWhiteRing(character.Unit.Position);
        Knock(character, _teleportPoint, knockAwayEnemiesRange, knockAwayEnemiesForce);
    }

    private void Jump(CharacterMovement character, CharacterPhysics physics)
    {
        _hasTeleported = true;
        var from = character.Unit.Position;
        if (spawnObjectBehind != null) LeaveBehind(spawnObjectBehind, character);
        Knock(character, from.PlusY(0.2f), knockAwayEnemiesRange / 3, -0.7f * knockAwayEnemiesForce);
        if (destroyGround)
            BrickBreaker.BreakBricks(damagingBody: null, character.XZFacingDirection * 5, magnitude: 5, range: 1.2f,
                _teleportPoint.PlusY(-0.3f), extraDamage: true);
        if (teleportParticles) EffectsController.CreateSmallWhiteRing(_teleportPoint);
        character.Health.RemoveEmbeddedObjects();

        var way = _teleportPoint - from;
        physics.TeleportPosition(LevelManager.MovingOnXZ ? way : way.WithZ(0), stopMotion: false);
        if (LevelManager.MovingOnXZ && avoidHero) character.MultiplyVelocities(0.05f);

        teleportSound.Play(_teleportPoint);
        MakeSparks(15);
        TimeManager.TryStutter(0.12f);
        if (character.IsHero && PassiveManager.Current.DoesHeroSmellBad(character.Unit.Hero)) SpreadSmell(character);
    }

    private void Knock(CharacterMovement character, Vector3 point, float range, float force)
    {
        if (character.Unit.AnimationMessages is { } messages) messages.ShakeOffGrabbedEnemies(forced: true);
        if (knockAwayEnemies) KnockAwayEnemies(character, point, range, force, damageData, damageEnemiesRange);
    }

    private static void LeaveBehind(GameObject template, CharacterMovement character)
    {
        var place = character.Unit.Position.WithY(character.Floor * FloorHolder.StoreyHeight + 1.2f);
        if (Instantiate(template, place, Quaternion.Identity).TryGetComponent<BlackHoleSuction>(out var hole)) hole.character = character;
    }

    private void SpreadSmell(CharacterMovement character)
    {
        EffectsController.MakeStinkLines(_teleportPoint, Vector3.Up, 8);
        foreach (var (health, _) in Surroundings.FindUnits(_teleportPoint, SmellRange, LayerMasks.Enemy))
        {
            if (!health.IsAlive) continue;
            health.Unit.Movement.Knock(Vector3.Zero, _teleportPoint, explosionForce: 5, spinForce: 0, spinZForce: 0);
            health.Unit.Movement.ReactToSmell(character);
        }
    }

    private void MakeSparks(int count)
    {
        if (teleportParticles) EffectsController.MakeWhiteSparks(_teleportPoint, radius: 0.5f, Vector3.Zero, speed: 4, count, sizeM: 1);
    }
}
