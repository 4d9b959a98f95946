/*
 * Flies a helicopter in and out by moving its height a little each frame towards a goal that other
 * methods set. TeleportToHelicopter runs a whole flight: it places the helicopter, ties the boss
 * to the railing with a joint, and lets DropOff release him and fly away. Show,
 * SetAscendingDescending and Leave let a caller direct a flight without a passenger. Show stops
 * the routine kept in _dropOffRoutine and frees its passenger, so it comes before a new flight.
 */
namespace CornerOffice.Story;

/// <summary>
/// Brings a boss back after he has left the screen. The helicopter comes down with him hanging by one arm, drops him and leaves.
/// </summary>
public sealed class BossHelicopter : SingletonBehaviour<BossHelicopter>
{
    private const float Speed = 2;
    private const float ParkingHeight = 5;
    /// <summary>
    /// A goal that the climb does not reach: FlyOff hides the helicopter after 3.5 seconds, about 7
    /// units higher.
    /// </summary>
    private const float OutOfSightHeight = 1000000;
    private const float SideDistance = 6;
    private const float HoverBelowTopEdge = 2.6f;
    private const float HipBelowRailing = 0.4f;
    private const float HangSeconds = 1.5f;
    private const float LeaveSeconds = 3.5f;

    [Authored] private Transform _railing = null!;
    [Authored] private CharacterMovementState _clingToState = null!;
    [Authored] private Rigidbody _railingGripRight = null!;

    /// <summary>The parent of everything that is seen and heard of the helicopter.</summary>
    [Authored] private GameObject _helicopterHolder = null!;

    private ConfigurableJoint? _rightArmJoint;
    private CharacterMovement? _passenger;
    private Routine? _dropOffRoutine;
    private float _targetHeight;
    private bool _descending;
    private bool _asscending;

    public bool IsShowing => _helicopterHolder.ActiveSelf;

    protected override void OnCreate()
    {
        base.OnCreate();
        _helicopterHolder.SetActive(false);
        // The height at which the object was placed becomes the first goal, and the helicopter
        // waits 5 units above it.
        _targetHeight = Transform.Position.Y;
        Transform.Position = new(0, _targetHeight + ParkingHeight, 0);
    }

    protected override void OnFrame()
    {
        if (_descending || _asscending)
            Transform.SetY(Mathf.MoveTowards(Transform.Position.Y, _descending ? _targetHeight : OutOfSightHeight, Speed * Time.Delta));
    }

    public static ConfigurableJoint CreateJoint(Rigidbody armBody, Rigidbody railingBody)
    {
        // The joint sits on the railing's body, so destroying this component frees the arm and
        // leaves both bodies in place.
        var joint = railingBody.GameObject.AddComponent<ConfigurableJoint>();
        joint.Anchor = Vector3.Zero;
        joint.ConnectedAnchor = new(0, 0.3f, 0);
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Limited;
        joint.LinearLimit = 1.4f;
        joint.XDrive = joint.YDrive = joint.ZDrive = new(1200, 7, 1200);
        joint.ConnectedBody = armBody;
        return joint;
    }

    public void Show()
    {
        // A routine left running would hide the helicopter in the middle of the new flight.
        StopRoutine(_dropOffRoutine);
        LetGo();
        _helicopterHolder.SetActive(true);
    }

    /// <summary>
    /// Keeping the routine lets a later Show cancel the departure.
    /// </summary>
    public void Leave() => _dropOffRoutine = StartRoutine(FlyOff());

    public void SetAscendingDescending(bool ascending, bool descending, float targetHeight)
    {
        _asscending = ascending;
        _descending = descending;
        _targetHeight = targetHeight;
    }

    /// <summary>Moves the visible helicopter away from the viewer.</summary>
    public void OffsetZ(float offset) => _helicopterHolder.Transform.SetZ(offset);

    public void TeleportToHelicopter(CharacterMovement transportingCharacter)
    {
        Show();
        // A sequence may have left the helicopter far in the background.
        OffsetZ(0);
        var top = CameraManager.Instance.MaxY;
        var isHeroRight = UnitManager.Instance.GetHeroCenter().X > 0;
        // The helicopter comes in on the side away from the heroes; a centre at exactly 0 counts
        // as left. With the top edge at 10, it starts at 11 and sinks to 7.4, which takes about
        // 1.8 seconds at speed 2.
        Transform.Position = new(isHeroRight ? -SideDistance : SideDistance, top + 1, Transform.Position.Z);
        SetAscendingDescending(ascending: false, descending: true, top - HoverBelowTopEdge);

        _passenger = transportingCharacter;
        // LetGo switches the movement on again, so each way out of the flight has to pass through
        // it.
        _passenger.Enabled = false;
        var hip = _railing.Position.WithZ(0) + Vector3.Down * HipBelowRailing;
        _passenger.CharacterPhysics.TeleportToPosition(_railing.Rotation, hip, stopMotion: true);
        _passenger.PlayMovementState(_clingToState, forceInterrupt: true);
        _dropOffRoutine = StartRoutine(DropOff(_passenger));
    }

    private IEnumerator DropOff(CharacterMovement passenger)
    {
        yield return Wait.Seconds(0.01f);
        if (passenger != null)
        {
            passenger.StopMovement();
            _rightArmJoint = CreateJoint(passenger.RightHand, _railingGripRight);
        }
        // Counts in physics steps, about 75 of them if a step is 0.02 seconds. The boss may be
        // destroyed during a wait, so he is checked again before each step.
        for (var left = HangSeconds; left > 0 && passenger != null; left -= Time.PhysicsStep)
        {
            passenger.SlowMovement(Time.PhysicsStep * 5);
            yield return Wait.PhysicsStep;
        }
        LetGo();
        yield return Wait.Seconds(0.25f);
        yield return FlyOff();
    }

    private IEnumerator FlyOff()
    {
        // The height is passed on unchanged, because a climb ignores it.
        SetAscendingDescending(ascending: true, descending: false, _targetHeight);
        yield return Wait.Seconds(LeaveSeconds);
        _helicopterHolder.SetActive(false);
    }

    /// <summary>
    /// Releases the boss. This also happens when a new flight interrupts another, so that nobody stays tied to the helicopter.
    /// </summary>
    private void LetGo()
    {
        if (_rightArmJoint != null) Destroy(_rightArmJoint);
        // Clearing the field below makes a second call harmless: Show may call this after DropOff
        // already has, and the boss's state must not be ended twice.
        if (_passenger == null) return;
        _passenger.ExitState();
        _passenger.Enabled = true;
        _passenger = null;
    }
}
