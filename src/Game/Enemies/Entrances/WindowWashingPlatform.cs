/*
 * Runs a one-way sequence of phases, one per physics step: wait, descend, hold, launch the crew,
 * hold again, rise and be destroyed. OnCreate and OnBegin prepare the crew and lift the platform
 * above its authored place, which stays the target height. Movement goes through the velocity of
 * the rigidbody, which BlendVelocity steers. _delay times both holds, and _movementVolume is both
 * the loudness of the looping sound and the clock that ends the rise.
 */
namespace CornerOffice.Enemies;

/// <summary>
/// A window cleaners' platform. It comes down when the heroes are near, lets its crew jump into the building, and leaves.
/// </summary>
public sealed class WindowWashingPlatform : Behaviour
{
    private const float WaitingHeight = 10;
    private const float LingerSeconds = 3;

    [Authored] private CharacterMovement[] _enemies = [];

    /// <summary>Seconds between the arrival of the platform and the jump.</summary>
    [Authored] private float _delay = 1;

    /// <summary>Units per second. Negative, because the platform moves down.</summary>
    [Authored] private float _lowerSpeed = -3;

    /// <summary>Units per second.</summary>
    [Authored] private float _raiseSpeed = 6;
    [Authored] private CharacterMovementState? _jumpInState;
    [Authored] private Vector3 _jumpVelocity = Vector3.Up;
    [Authored] private EffectSoundBank? _lowerSound;
    [Authored] private EffectSoundBank? _ascendSound;
    [Authored] private EffectSoundBank? _stopSound;

    /// <summary>
    /// The storey that a hero must reach to call the platform, counted from the platform's own storey. -1 is the one below.
    /// </summary>
    [Authored] private int _activateFloorOffset = -1;

    private Rigidbody _rigidbody = null!;
    private EffectSoundInstance? _effectSoundInstance;
    private Phase _phase;
    private float _lowerYTarget;
    /// <summary>
    /// Can be above 1. SetVolume limits only what is heard.
    /// </summary>
    private float _movementVolume;

    /// <summary>
    /// Raised must stay first, because _phase starts at the default value.
    /// </summary>
    private enum Phase { Raised, Lowering, Lowered, Launched, Rising }

    protected override void OnCreate()
    {
        // The checks stay off while the crew waits high above, and Launch turns them on again.
        foreach (var enemy in _enemies) SetScreenChecks(enemy, isOn: false);
    }

    protected override void OnBegin()
    {
        _rigidbody = RequireComponentInChildren<Rigidbody>();
        _rigidbody.IsKinematic = true;
        // Must be read before the platform is lifted. A platform placed at height 12 waits at 22
        // and stops at about 12.
        _lowerYTarget = _rigidbody.Position.Y;
        Transform.Position += Vector3.Up * WaitingHeight;
        foreach (var enemy in _enemies) FaceMiddle(enemy);
    }

    protected override void OnPhysicsStep()
    {
        // HoldUntilDue runs as a guard, so it brakes and counts down in each step of its phase,
        // even when it returns false and no case is chosen.
        switch (_phase)
        {
            case Phase.Raised: WaitForHeroes(); break;
            case Phase.Lowering: Lower(); break;
            case Phase.Lowered when HoldUntilDue(): LaunchEnemies(); break;
            case Phase.Launched when HoldUntilDue(): StartRising(); break;
            case Phase.Rising: Rise(); break;
        }
    }

    protected override void OnDisable() => StopLoop();

    /// <summary>
    /// An enemy without the component is left as it is.
    /// </summary>
    private static void SetEnabled<T>(CharacterMovement enemy, bool isOn) where T : Behaviour
    {
        if (enemy.TryGetComponent<T>(out var behaviour)) behaviour.Enabled = isOn;
    }

    private static void SetScreenChecks(CharacterMovement enemy, bool isOn)
    {
        SetEnabled<KillOutOfScreen>(enemy, isOn);
        SetEnabled<FreezeCharacterOffScreen>(enemy, isOn);
    }

    /// <summary>
    /// Takes X = 0 as the middle. A platform at exactly 0 faces its crew toward -1.
    /// </summary>
    private void FaceMiddle(CharacterMovement enemy) => enemy.ForceFacingDirection(Transform.Position.X >= 0 ? -1 : 1);

    private void WaitForHeroes()
    {
        // Uses the target height, because the platform itself waits 10 units higher. With a target
        // on storey 5 and an offset of -1, a hero must reach storey 4.
        if (!UnitManager.Instance.HasHeroReached(FloorHolder.StoreyOfGroundAt(_lowerYTarget) + _activateFloorOffset)) return;
        // A kinematic body would ignore the velocity that Lower sets.
        _rigidbody.IsKinematic = false;
        _phase = Phase.Lowering;
        StartLoop(_lowerSound, volume: 0);
    }

    private void Lower()
    {
        if (_rigidbody.Position.Y > _lowerYTarget)
        {
            BlendVelocity(_lowerSpeed, rate: 7);
            // The sound fades in from 0 to full in about 1.7 seconds.
            SetVolume(Mathf.Clamp01(_movementVolume + 0.6f * Time.Delta));
            return;
        }
        _phase = Phase.Lowered;
        // Keeps some speed, so the platform dips below the target before HoldUntilDue pulls it
        // back.
        _rigidbody.Velocity *= 0.6f;
        _stopSound.Play(_rigidbody.Position);
        StopLoop();
        _stopSound.Play(_rigidbody.Position);
    }

    private bool HoldUntilDue()
    {
        _rigidbody.Velocity *= 1 - 3 * Time.Delta;
        // Acts like a spring: 0.1 units below the target, the velocity aimed at is 1 unit per
        // second upward.
        BlendVelocity((_lowerYTarget - _rigidbody.Position.Y) * 10, rate: 22);
        _delay -= Time.Delta;
        return _delay <= 0;
    }

    private void LaunchEnemies()
    {
        // Crew members can die or be destroyed before the jump.
        foreach (var enemy in _enemies)
            if (enemy != null && enemy.Health.IsAlive) Launch(enemy);
        _phase = Phase.Launched;
        // Starts the second countdown in the same field, which has run out by now.
        _delay = LingerSeconds;
    }

    private void Launch(CharacterMovement enemy)
    {
        enemy.Enabled = true;
        SetEnabled<EnemyAI>(enemy, isOn: true);
        SetEnabled<WaitUntilPlayerArrives>(enemy, isOn: false);
        SetEnabled<PlayAnimation>(enemy, isOn: false);
        SetScreenChecks(enemy, isOn: true);
        FaceMiddle(enemy);
        enemy.PlayMovementState(_jumpInState, forceInterrupt: true);
        enemy.AddVelocityToAllBodies(_jumpVelocity);
        // Detaches the enemy, which would otherwise be destroyed with the platform if it is a
        // child of it.
        enemy.Transform.SetParent(Transform.Parent);
    }

    private void StartRising()
    {
        _phase = Phase.Rising;
        // Starting at 1.5 and losing 0.7 per second, the sound stays at full volume for about 0.7
        // seconds, and Rise removes the platform after about 2.1.
        StartLoop(_ascendSound, volume: 1.5f);
    }

    /// <summary>Moves the platform up until its sound has faded out, and then removes it.</summary>
    private void Rise()
    {
        BlendVelocity(_raiseSpeed, rate: 12);
        SetVolume(MathF.Max(0, _movementVolume - 0.7f * Time.Delta));
        if (_movementVolume <= 0) Destroy(GameObject);
    }

    /// <summary>
    /// Sideways velocity fades too, because the goal is purely vertical. The clamp keeps a long
    /// step from overshooting: rate 22 and a step of 0.02 seconds cover 44% of the difference.
    /// </summary>
    private void BlendVelocity(float upward, float rate) =>
        _rigidbody.Velocity = Vector3.Lerp(_rigidbody.Velocity, Vector3.Up * upward, Mathf.Clamp01(rate * Time.Delta));

    private void StartLoop(EffectSoundBank? sound, float volume)
    {
        StopLoop();
        _effectSoundInstance = sound.Play(_rigidbody.Transform)?.SetLooping(true);
        // Sets the volume even if no sound plays, because Rise needs it to count down.
        SetVolume(volume);
    }

    private void SetVolume(float volume)
    {
        _movementVolume = volume;
        if (_effectSoundInstance != null) _effectSoundInstance.VolumeMultiplier = Mathf.Clamp01(volume);
    }

    private void StopLoop()
    {
        if (_effectSoundInstance != null) _effectSoundInstance.StopAndDestroy();
        // Cleared so that a second call, such as the one from OnDisable, does nothing.
        _effectSoundInstance = null;
    }
}
