namespace CornerOffice.Weapons;

/// <summary>
/// A snake that grows out of its base, segment by segment. Its head attacks the nearest hero, and moves back after a hit.
/// </summary>
public sealed class SnakeSeeker : Behaviour
{
    private const float BackOffSeconds = 1.1f;

    private static readonly Vector3 _halfSegment = new(0, 0, 0.5f);

    /// <summary>Seconds until the snake begins to grow.</summary>
    public float delay = 0.1f;

    [Authored, Template] private Rigidbody _capsuleBodyPrefab = null!;

    /// <summary>The template of the segment behind the head.</summary>
    [Authored, Template] private Rigidbody _capsuleBodyFirstPrefab = null!;

    /// <summary>Seconds for each segment.</summary>
    [Authored] private float _growthRate = 0.5f;

    [Authored] private float _growthForce = 5;
    [Authored] private float _facingForce = 7;
    [Authored] private float _snakeStiffness = 7;

    private Rigidbody _head = null!;
    private ProjectileDamageDealer _damageDealer = null!;
    private Rigidbody? _lastBody;
    private ConfigurableJoint _lastNewJoint = null!;
    private float _growthCounter;

    protected override void OnBegin()
    {
        _head = RequireComponentInChildren<Rigidbody>();
        _damageDealer = _head.RequireComponent<ProjectileDamageDealer>();
        AddSegment(_head);
    }

    protected override void OnFrame()
    {
        if (delay > 0) delay -= Time.Delta;
        else Grow();
        if (_head != null) Steer();
    }

    /// <summary>Connects a new segment to the base, and the given body to the front of that segment.</summary>
    public void AddSegment(Rigidbody attachToBody)
    {
        var template = _lastBody == null ? _capsuleBodyFirstPrefab : _capsuleBodyPrefab;
        var outward = Quaternion.LookRotation((_head.Position - Transform.Position).WithY(0));
        var segment = Instantiate(template, Transform.Position, outward, Transform);
        segment.GameObject.SetActive(true);
        _lastNewJoint = Pin(segment);

        var link = attachToBody.RequireComponent<ConfigurableJoint>();
        link.ConnectedBody = segment;
        link.ConnectedAnchor = _halfSegment;
        if (_lastBody != null) _lastBody.IsKinematic = false;
        _lastBody = segment;
    }

    private ConfigurableJoint Pin(Rigidbody segment)
    {
        var joint = segment.GameObject.AddComponent<ConfigurableJoint>();
        joint.XMotion = joint.YMotion = joint.ZMotion = joint.AngularZMotion = JointMotion.Locked;
        joint.AngularYZDrive = new(_snakeStiffness, _snakeStiffness * 0.1f);
        joint.AngularXDrive = new(_snakeStiffness * 13.8f, _snakeStiffness * 0.1f);
        joint.ConnectedAnchor = segment.Position;
        return joint;
    }

    /// <summary>Moves the newest segment out of the base.</summary>
    private void Grow()
    {
        _growthCounter += Time.Delta;
        if (_growthCounter >= _growthRate && _lastBody != null)
        {
            _lastNewJoint.Anchor = -_halfSegment;
            _growthCounter -= _growthRate;
            AddSegment(_lastBody);
        }
        _lastNewJoint.Anchor = -_halfSegment * (_growthCounter / _growthRate);
    }

    private void Steer()
    {
        var center = _head.WorldCenterOfMass;
        var toHero = (UnitManager.Instance.GetNearestHeroPosition(center) - center).WithY(0).Normalized;

        // The forces are authored for 60 frames a second. This makes the attacks the same at any frame rate and in slow motion.
        toHero *= Time.Delta * 60;
        var isBackingOff = _damageDealer.HasHitSomethingSince(Time.Now - BackOffSeconds);
        _head.AddCouple(toHero * _facingForce, Vector3.Forward);
        if (isBackingOff) _head.PushAt(Vector3.Back, toHero * (-0.4f * _growthForce), ForceMode.Impulse);
        else _head.PushAt(Vector3.Forward, toHero * _growthForce, ForceMode.Impulse);
    }
}
