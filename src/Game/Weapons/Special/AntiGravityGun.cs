/*
 * Holds one target at a time by pushing its body, in each physics step, toward a point in front of
 * the gun. Attack tries to grab at once, and OnPhysicsStep tries again whenever no body is held; a
 * failed try ends the weapon's move. A held character fills both _heldCharacter and _heldBody, a
 * held object only _heldBody, and the carrying, the beam and the release choose their branch by
 * that. OnLateFrame reads the wielder's input and draws the beam, and OnDisable lets go of
 * everything.
 */
namespace CornerOffice.Weapons;

/// <summary>Lifts an enemy or a <see cref="ScienceObject"/>, and holds it in front of the muzzle.</summary>
public sealed class AntiGravityGun : BeamGun
{
    private const int BeamPoints = 20;
    private const float MaxExtraRange = 10;
    private const float SettledDistance = 0.5f;
    private const float SteepUpward = 0.7f;

    /// <summary>The distance from the gun at which it holds its target.</summary>
    [Authored] private float _range = 2;

    /// <summary>
    /// The pull is this value times the step's seconds, applied as a change of velocity, so the
    /// target's mass doesn't matter.
    /// </summary>
    [Authored] private float _force = 40;
    [Authored] private float _drag = 3;
    [Authored] private LineRenderer _beamLine = null!;

    /// <summary>Four glowing objects, each of which spins at a different point of the target.</summary>
    [Authored] private GameObject[] _beamBlobs = [];

    [Authored] private EffectSoundBank? _gravityGunRelease;
    [Authored] private EffectSoundBank? _gravityGunLoop;
    [Authored] private EffectSoundBank? _gravityGunToneLoop;

    /// <summary>
    /// Null while nothing is held. For a character, it is the Spine2 body.
    /// </summary>
    private Rigidbody? _heldBody;
    private CharacterMovement? _heldCharacter;
    private EffectSoundInstance? _gravityGunLoopInstance;
    private EffectSoundInstance? _gravityGunToneLoopInstance;
    private Vector3 _lastTargettingDirection;
    /// <summary>
    /// Holds a smoothed pitch rather than an angle. BendSounds moves it twice in a step, once for
    /// each sound.
    /// </summary>
    private float _targettingAngleChange;

    /// <summary>
    /// How much farther away than usual the target is held. It grows while the wielder holds the button (left or right) for their facing
    /// direction.
    /// </summary>
    private float _extraRange;
    /// <summary>
    /// The distance at which the target is held right now. It moves toward _range plus _extraRange
    /// by 3 units per second, so the target glides in or out.
    /// </summary>
    private float _distance = 3;
    private float _rotateTime;

    protected override void OnCreate() => _beamLine.PositionCount = BeamPoints;

    protected override void OnPhysicsStep()
    {
        if (Wielder == null) return;
        if (_heldBody == null)
        {
            TryGrabCharacter();
            return;
        }
        BendSounds();
        // The goal lies in the plane z = 0, so the pull also brings back a body that has drifted
        // out of it.
        var way = (Transform.Position + Transform.Forward * _distance).WithZ(0) - _heldBody.WorldCenterOfMass;
        _distance = Mathf.MoveTowards(_distance, _range + _extraRange, 3 * Time.Delta);
        if (_heldCharacter != null) CarryCharacter(_heldCharacter, _heldBody, way);
        else CarryObject(_heldBody, way);
    }

    protected override void OnLateFrame()
    {
        if (Wielder is not { } wielder) return;
        var isPushing = wielder.FacingDirection < 0 ? wielder.Input.HoldingLeft() : wielder.Input.HoldingRight();
        // Letting go of the button drops the extra range to zero at once, but _distance follows
        // only gradually. The full 10 units take 5 seconds of holding.
        _extraRange = isPushing ? MathF.Min(_extraRange + 2 * Time.Delta, MaxExtraRange) : 0;
        if (_heldBody != null) ShowBeam(_heldBody);
    }

    protected override void OnDisable()
    {
        StopSounds();
        // Must run before the fields are cleared, because they tell what is being released. A
        // ScienceObject gets its mark taken off here, which GrabObject had set.
        if (_heldCharacter != null) _gravityGunRelease.Play(Transform.Position);
        else if (_heldBody != null) _heldBody.GetComponentInParent<ScienceObject>()?.SetIsBeingAffectedByScience(false);
        (_heldCharacter, _heldBody) = (null, null);
        _beamLine.GameObject.SetActive(false);
        foreach (var blob in _beamBlobs) blob.SetActive(false);
    }

    public override void Attack(CharacterMovement character, Weapon weapon)
    {
        base.Attack(character, weapon);
        TryGrabCharacter();
        if (AimingTimeManipulation.HasInstance) AimingTimeManipulation.Instance.ResetTime(character);
    }

    /// <summary>Grabs a target. If there is none, the move ends.</summary>
    public void TryGrabCharacter()
    {
        if (PickUnit(out var enemy) is { } unit)
        {
            GrabUnit(unit);
            return;
        }
        // TryGrabObject grabs as a side effect, so the order matters: if PickUnit reports an enemy
        // but returns no unit, no object is tried and the move ends.
        if (enemy != null || !TryGrabObject()) Weapon.EndShowingState();
    }

    public void GrabUnit(Unit unit)
    {
        Log.Info($"Grab Character {unit.Name}");
        (_heldCharacter, _heldBody) = (unit.Movement, unit.Movement.Spine2);
        if (unit.Health.IsAlive)
        {
            MakeFall(unit.Movement);
            // Starting from the present distance keeps the target from being yanked. One grabbed
            // at 6 with a range of 2 is reeled in over about 1.3 seconds. A dead unit keeps the
            // previous _distance instead.
            _distance = Vector3.Distance(Transform.Position, _heldBody.WorldCenterOfMass);
        }
        // Ends the loops of an earlier grab before their references are overwritten, since nothing
        // could stop them afterwards.
        StopSounds();
        _gravityGunLoopInstance = _gravityGunLoop.Play(Transform.Position)?.SetLooping(true);
        _gravityGunToneLoopInstance = _gravityGunToneLoop.Play(Transform.Position)?.SetLooping(true);
    }

    /// <summary>
    /// Starts no sounds, unlike GrabUnit.
    /// </summary>
    public void GrabObject(Rigidbody rb)
    {
        _heldBody = rb;
        rb.GetComponentInParent<ScienceObject>()?.SetIsBeingAffectedByScience(true);
    }

    private bool TryGrabObject()
    {
        var thing = PickObject(out var ground);
        if (ground != null) Log.Info("Try Pickup Box");
        if (thing != null) GrabObject(thing.RigidBody);
        return thing != null;
    }

    private static void MakeFall(CharacterMovement character)
    {
        character.FallingDamageCalculator.SetToFallingState();
        character.TumbleOutOfAir();
    }

    private void CarryCharacter(CharacterMovement held, Rigidbody chest, Vector3 way)
    {
        // Renewed in each step, so that the stun doesn't run out while the character is held.
        held.SetStunTime(0.6f);
        // Takes back four fifths of what gravity adds in a step, so the pull has little weight
        // left to carry.
        held.AddVelocityToAllBodies(Physics.Gravity * (-0.8f * Time.Delta));
        // With a drag of 3 and a step of 0.02 seconds, 94 percent of the velocity is kept.
        held.MultiplyVelocities(1 - Time.Delta * _drag);
        // With a force of 40 and a step of 0.02 seconds, the pull is 0.8 when far away, but only
        // 0.16 at a distance of 0.5. The drop lets the target settle instead of swinging past.
        var pull = GetPull(way);
        if (way.Magnitude > SettledDistance)
        {
            held.Head.PushAt(new(0, 0.6f, 0), pull, ForceMode.VelocityChange);
            chest.PushAt(new(0, 0.3f, 0), pull, ForceMode.VelocityChange);
            held.Torso.PushAt(new(0, 0.3f, 0), pull, ForceMode.VelocityChange);
        }
        else
        {
            held.Head.AddForce(pull, ForceMode.VelocityChange);
            chest.AddForce(pull, ForceMode.VelocityChange);
        }
        // A forward Y of 0.7 is an aim of about 44 degrees upward. A living character held that
        // high in the air is put back into its fall.
        if (held.Health.IsAlive && Transform.Forward.Y > SteepUpward && held.IsInAir(2)) MakeFall(held);
    }

    private void CarryObject(Rigidbody body, Vector3 way)
    {
        body.AddForce(Physics.Gravity * (-0.3f * Time.Delta), ForceMode.VelocityChange);
        body.Brake(_drag);
        // Objects get a tenth of the pull that characters get, so they follow more slowly.
        if (way.Magnitude > SettledDistance) body.PushAt(new(0, 0.3f, 0), GetPull(way) * 0.1f, ForceMode.VelocityChange);
        else body.AddForce(GetPull(way) * 0.1f, ForceMode.VelocityChange);
    }

    /// <summary>
    /// Returns the pull toward the point at which the gun holds its target. Far from that point, the pull is constant. Near it, the pull
    /// gets weaker like that of a soft spring.
    /// </summary>
    private Vector3 GetPull(Vector3 way) => (way.Magnitude > SettledDistance ? way.Normalized : way * 0.4f) * (_force * Time.Delta);

    /// <summary>Raises the pitch of both sounds while the gun is moved.</summary>
    private void BendSounds()
    {
        var swing = Vector3.Distance(Weapon.GetTargetDirection(), _lastTargettingDirection);
        // Updated before the early return, so the direction stays current even when no sound
        // plays.
        _lastTargettingDirection = Weapon.GetTargetDirection();
        if (_gravityGunLoopInstance == null) return;
        // At rest the goal is 0.76, and a swing of 0.1 raises it to 1.36. The lerp makes the pitch
        // glide there.
        _targettingAngleChange = Mathf.Lerp(_targettingAngleChange, 6 * swing + 0.76f, 4 * Time.Delta);
        _gravityGunLoopInstance.PitchMultiplier = Mathf.Clamp(_targettingAngleChange, 0.76f, 1.4f);
        if (_gravityGunToneLoopInstance == null) return;
        // Goes on from the value that the first lerp left. At rest the field therefore settles
        // between 0.76 and 1, and the clamp below plays the tone at 1.
        _targettingAngleChange = Mathf.Lerp(_targettingAngleChange, 16 * swing + 1, 4 * Time.Delta);
        _gravityGunToneLoopInstance.PitchMultiplier = Mathf.Clamp(_targettingAngleChange, 1, 4);
    }

    private void StopSounds()
    {
        _gravityGunLoopInstance.OrNull()?.StopAndDestroy();
        _gravityGunToneLoopInstance.OrNull()?.StopAndDestroy();
        _gravityGunLoopInstance = _gravityGunToneLoopInstance = null;
    }

    private void ShowBeam(Rigidbody body)
    {
        _rotateTime += Time.Delta;
        var center = _heldCharacter != null ? _heldCharacter.Unit.SeenPosition : body.Transform.Position;
        // An object has no head or legs, so its four places form a cross, a quarter of a unit from
        // its position.
        ReadOnlySpan<Vector3> places = _heldCharacter != null
            ? [center, body.SeenCenterOfMass, _heldCharacter.Unit.SeenHeadPosition, _heldCharacter.BetweenLegsPosition]
            : [center.PlusY(-0.25f), center.PlusY(0.25f), center.PlusX(0.25f), center.PlusX(-0.25f)];
        for (var i = 0; i < _beamBlobs.Length && i < places.Length; i++)
        {
            _beamBlobs[i].SetActive(true);
            // Each blob spins 20 degrees per second faster than the one before: 90, 110, 130 and
            // 150.
            _beamBlobs[i].Transform.SetPositionAndRotation(places[i].WithZ(0.2f), Quaternion.Euler(_rotateTime * (90 + 20 * i), 90, 90));
        }
        DrawBeam(_beamLine, center);
    }
}
