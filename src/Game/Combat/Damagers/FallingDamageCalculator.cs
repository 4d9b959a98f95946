namespace CornerOffice.Combat;

/// <summary>
/// Measures how far the character falls, and hurts it at a hard landing. If it lands on somebody who isn't a hero, that character is
/// hurt, too. A hero who lands on somebody is spared. During a fall, the parts of the body watch for the ground.
/// </summary>
public sealed partial class FallingDamageCalculator : Behaviour
{
    /// <summary>Falls don't count for this many seconds after the start, until everything has settled.</summary>
    private const float SettlingTime = 0.7f;

    /// <summary>The height up to which a fall does not hurt.</summary>
    public float maxFallHeight = 5;

    [Authored] private ImpactSoundBank? _fallSounds;
    [Authored] private ImpactSoundBank? _fallOnBodySounds;

    /// <summary>The sound when a passive lets a hero land on their feet.</summary>
    [Authored] private EffectSoundBank? _stopFallSounds;

    /// <summary>The sound when a fall begins with no ground below.</summary>
    [Authored] private EffectSoundBank? _fallOutWindowSounds;

    /// <summary>The multiplier of the upward speed at which the character bounces after a hard landing.</summary>
    [Authored] private float _upwardKnockForceM = 1;

    /// <summary>The state that is played after a landing that hurts.</summary>
    [Authored] private CharacterMovementState? _fallingState;

    private readonly List<FallingDamageTrigger> _damageTriggers = [];
    private CharacterMovement _movement = null!;
    private Unit _unit = null!;
    private float _fallingFromHeight;
    private float _startTime;
    private float _lastTriggerCreationTime = float.NegativeInfinity;
    private Vector3 _lastVelocity;

    /// <summary>Whether the parts of the body are watching for the ground.</summary>
    public bool HasDamageTriggers => _damageTriggers.Count > 0;

    private Rigidbody Torso => _movement.Torso;
    private float Height => Torso.WorldCenterOfMass.Y;

    protected override void OnCreate()
    {
        _movement = RequireComponent<CharacterMovement>();
        _unit = RequireComponent<Unit>();
        _startTime = Time.Now;
    }

    protected override void OnFrame()
    {
        if (_movement.IsHero && !Torso.UseGravity) return;
        if (Time.Now - _startTime < SettlingTime)
        {
            _fallingFromHeight = Height - 1;
            return;
        }
        if (HasDamageTriggers || HasRecentlyCreatedTriggers(1)) MeasureFall();
        else if (CanBeHurt && IsNothingBelow(4.5f, LayerMasks.Footing)) CreateNewDamageTriggers();
        if (IsFallingFreely) RightItself();
    }

    protected override void OnLateFrame() => _lastVelocity = Torso.Velocity;

    public bool HasRecentlyCreatedTriggers(float time) => Time.Now - _lastTriggerCreationTime < time;

    /// <summary>Makes the next landing count, from whatever height. For characters that are thrown.</summary>
    public void SetToFallingState()
    {
        CreateNewDamageTriggers();
        _fallingFromHeight = Height + maxFallHeight + 1;
    }

    public void RemoveDamageTriggers()
    {
        foreach (var trigger in _damageTriggers) Destroy(trigger);
        _damageTriggers.Clear();
    }

    /// <summary>Prevents damage from falls for a number of seconds.</summary>
    public void DisableFor(float time)
    {
        _fallingFromHeight = float.NegativeInfinity;
        _startTime = Time.Now - SettlingTime + time;
    }

    private bool CanBeHurt => !_movement.IsHero || LevelManager.Level is { heroesTakeFallDamage: true };

    private void MeasureFall()
    {
        if (Torso.Velocity.Y < 0) _fallingFromHeight = MathF.Max(_fallingFromHeight, Height);
    }

    private bool IsNothingBelow(float distance, int layerMask) =>
        !Physics.SphereCast(Torso.WorldCenterOfMass + Vector3.Up * 0.2f, 0.2f, Vector3.Down, out _, distance, layerMask);

    private void CreateNewDamageTriggers()
    {
        var isSurprised = _unit.Health.IsAlive && !HasRecentlyCreatedTriggers(1);
        if (isSurprised && IsNothingBelow(6.5f, LayerMasks.Ground)) _fallOutWindowSounds.Play(Torso.WorldCenterOfMass);
        _lastTriggerCreationTime = Time.Now;
        if (HasDamageTriggers) return;

        Listen(_movement.LeftHand);
        Listen(_movement.RightHand);
        Listen(_movement.LeftLeg);
        Listen(_movement.RightLeg);
        Listen(_movement.Head);
        Listen(_movement.Torso);
        Listen(_movement.Spine1);
        Listen(_movement.Spine2);
    }

    private void Listen(Rigidbody part) => _damageTriggers.Add(FallingDamageTrigger.AddNewDamageTrigger(part.GameObject, this, _movement));
}
