namespace CornerOffice.Tower;

/// <summary>
/// The end of a chain that holds a character. Its second joint tightens over some seconds. After that, a strong pull makes the character
/// fall. The chain is frozen while it is far off the screen.
/// </summary>
public sealed class ChainYank : Behaviour
{
    private const float TighteningSeconds = 4;
    private const float TightSpring = 600;

    /// <summary>
    /// How far beyond the sides of the screen a chain still moves. If it were frozen at one end of its floor, it would hold its prisoner
    /// there while the heroes are at the other end.
    /// </summary>
    private const float FloorWidth = 32;

    /// <summary>The force on the joint that makes the character fall.</summary>
    public float chainTriggerForce = 900;

    /// <summary>The shortest time between two falls, in seconds.</summary>
    public float chainTriggerDelay = 2;

    public Rigidbody[] chainBodies = [];

    /// <summary>The state in which the chained character falls.</summary>
    public CharacterMovementState? slipState;
    public CharacterMovement? chainedCharacter;

    private ConfigurableJoint _tighteningJoint = null!;
    private Rigidbody _rigidbody = null!;
    private float _tighteningTime;
    private float _lastYankTime;

    private bool HasTightened => _tighteningTime >= TighteningSeconds;

    protected override void OnCreate()
    {
        _tighteningJoint = GetComponents<ConfigurableJoint>()[1];
        _tighteningJoint.MeasuresForce = true;
        _rigidbody = RequireComponent<Rigidbody>();
        SetFrozen(true);
    }

    protected override void OnFrame()
    {
        var isSeen = !CameraManager.HasInstance || CameraManager.Instance.IsOnScreen(Transform.Position, xBuffer: FloorWidth, yBuffer: 8);
        if (_rigidbody.IsKinematic == isSeen) SetFrozen(!isSeen);
        if (!isSeen || _tighteningJoint == null) return;
        if (HasTightened) TryTrip();
        else Tighten();
    }

    private void SetFrozen(bool isFrozen)
    {
        _rigidbody.IsKinematic = isFrozen;
        foreach (var link in chainBodies) link.IsKinematic = isFrozen;
    }

    private void Tighten()
    {
        _tighteningTime += Time.Delta;
        var tightness = Mathf.Clamp01(_tighteningTime / TighteningSeconds);
        var spring = TightSpring * tightness * tightness;
        var joint = _tighteningJoint;
        joint.XDrive = joint.YDrive = joint.ZDrive = new(spring, joint.XDrive.damper, maxForce: spring);
        if (HasTightened) joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
    }

    private void TryTrip()
    {
        if (Time.Now - _lastYankTime <= chainTriggerDelay || _tighteningJoint.CurrentForce.Magnitude <= chainTriggerForce) return;
        _lastYankTime = Time.Now;
        if (chainedCharacter != null && chainedCharacter.Health.IsAlive)
            chainedCharacter.PlayMovementState(slipState, forceInterrupt: true);
    }
}
