namespace CornerOffice.Tower;

/// <summary>A prop that gives electric shocks to enemies who bump into it, and holds one of them for a moment.</summary>
public class TrapElectrical : Behaviour
{
    private const float SecondsBetweenShocks = 0.3f;
    private const float PinSeconds = 1.5f;
    private const float LowestPinHeight = 0.8f;

    [Authored] protected DamageData _damageData = null!;

    /// <summary>Seconds until the prop can give shocks.</summary>
    [Authored] protected float _delay = 0.3f;

    /// <summary>A trigger that is slightly larger than the dangerous part. Only a character that reaches into it gets a shock.</summary>
    [Authored] protected Collider _damageArea = null!;

    /// <summary>Has no effect: the electric arcs between these two points are requested, but never shown.</summary>
    [Authored] protected Transform[] _arcTransforms = [];

    /// <summary>The strength of the spring that holds a character.</summary>
    [Authored] protected float _jointSpring = 310;

    /// <summary>Whether the prop is harmless until somebody flies into it faster than <c>_breakThreshold</c>.</summary>
    [Authored] protected bool _breaksBeforeShocking;

    /// <summary>The speed at which somebody breaks the prop, in units per second.</summary>
    [Authored] protected float _breakThreshold = 8;

    /// <summary>Whether only stunned characters get a shock. This spares characters who jump into the prop by themselves.</summary>
    [Authored] private bool _shocksOnlyTheStunned;

    protected bool _isBroken;
    protected GameObject? _currentJointObject;
    protected float _lastDamageTime;
    protected Health? _lastDamagedHealth;

    protected override void OnBegin() => IntialiseShockVisuals();

    protected override void OnFrame()
    {
        EvaluateVisualsPerFrame();
        if (_delay > 0) _delay -= Time.Delta;
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (_delay > 0 || !TrapEnabled()) return;
        var isIntact = _breaksBeforeShocking && !_isBroken;
        if (isIntact && !IsHitBySomebodyFlung(contact)) return;
        if (TryShockBasedOnCollision(contact) && isIntact) SetBrokenVisualsOn();
    }

    /// <summary>Destroys a joint after some seconds, unless it is gone by then.</summary>
    public static IEnumerator DestroyJoint(ConfigurableJoint joint, float time)
    {
        yield return Wait.Seconds(time);
        if (joint != null) Destroy(joint);
    }

    protected virtual bool TrapEnabled() => true;
    protected virtual bool ShouldCreateJoint(Health toUnit) => true;
    protected virtual void IntialiseShockVisuals() { }
    protected virtual void EvaluateVisualsPerFrame() { }
    protected virtual void SetBrokenVisualsOn() => _isBroken = true;

    /// <summary>
    /// Returns whether a character was thrown into the prop. The hands and feet of a running character are just as fast, but its torso
    /// isn't.
    /// </summary>
    private bool IsHitBySomebodyFlung(Contact contact)
    {
        if (contact.RelativeVelocity.Magnitude <= _breakThreshold) return false;
        if (contact.Other.GetComponentInParent<CharacterMovement>() is not { } character) return false;
        return character.IsStunned || character.Torso.Velocity.Magnitude > _breakThreshold / 2;
    }

    private bool TryShockBasedOnCollision(Contact contact)
    {
        if (contact.Other.GetComponentInParent<Health>() is not { IsAlive: true, Unit.Faction: FactionType.Enemy } health) return false;
        if (health == _lastDamagedHealth && Time.Now - _lastDamageTime < SecondsBetweenShocks) return false;
        if (_shocksOnlyTheStunned && !health.Unit.Movement.IsStunned) return false;
        if (!contact.Other.IsColliding(_damageArea)) return false;

        var (point, normal) = contact.Points[0];
        var culprit = health.Unit.Movement.LastDamagingUnit ?? UnitManager.Instance.GetNearestHero(point);
        health.TakeDamage(_damageData.GetDamageObject(culprit == null ? null : culprit.Hero, point, 2 * normal, health));
        RequestArcs(contact.Other.Transform);
        EffectsController.MakeWhiteElectricSparks(point + 0.04f * normal, radius: 0.1f, normal, speed: 2, Random.Range(3, 6), sizeM: 1);
        if (ShouldCreateJoint(health) && _currentJointObject == null) Pin(health.Unit.Movement.Torso, point);
        _lastDamageTime = Time.Now;
        _lastDamagedHealth = health;
        return true;
    }

    private void RequestArcs(Transform victim)
    {
        if (_arcTransforms is not [var from, var to, ..]) return;
        var first = CreateArcAnchor(from);
        var second = CreateArcAnchor(to);
        EffectsController.CreateArcLineElectrical(first, victim);
        EffectsController.CreateArcLineElectrical(victim, second);
        EffectsController.CreateArcLineElectrical(first, second);
    }

    private Transform CreateArcAnchor(Transform place) =>
        CreatePassingChild("Arc Anchor", place.LocalPosition.WithY(Random.Range(0.25f, 1.45f))).Transform;

    private void Pin(Rigidbody torso, Vector3 point)
    {
        var place = Transform.InverseTransformPoint(point);
        _currentJointObject = CreatePassingChild("Pin", place.WithY(MathF.Max(place.Y, LowestPinHeight)));
        _currentJointObject.AddComponent<Rigidbody>().IsKinematic = true;
        var joint = _currentJointObject.AddComponent<ConfigurableJoint>();
        joint.XDrive = joint.YDrive = joint.ZDrive = new(_jointSpring, damper: 3);
        joint.ConnectedBody = torso;
        joint.Anchor = joint.ConnectedAnchor = Vector3.Zero;
    }

    private GameObject CreatePassingChild(string name, Vector3 localPosition)
    {
        var child = new GameObject(name);
        child.Transform.SetParent(Transform);
        child.Transform.LocalPosition = localPosition;
        Destroy(child, PinSeconds);
        return child;
    }
}
