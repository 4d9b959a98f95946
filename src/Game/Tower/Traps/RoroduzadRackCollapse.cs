namespace CornerOffice.Tower;

/// <summary>The rack to which the hero is shackled at the start of the Annex. It collapses when the hero attacks.</summary>
public sealed class RoroduzadRackCollapse : Behaviour
{
    private const float EarliestAttackSeconds = 0.1f;
    private const float QuickCollapseSeconds = 0.11f;
    private const float BreakingDistance = 0.6f;
    private const float SlackSpring = 100, ShackleDamper = 10;

    /// <summary>The position of the shackled hero.</summary>
    public Transform shackledCharacterDummy = null!;

    /// <summary>The shackled hero. If it is not set, it is the main player's hero.</summary>
    [Authored] private CharacterMovement? _shackledCharacter;
    [Authored] private Rigidbody _leftArmShackle = null!;
    [Authored] private Rigidbody _rightArmShackle = null!;
    [Authored] private Rigidbody _leftLegShackle = null!;
    [Authored] private Rigidbody _rightLegShackle = null!;
    [Authored] private Rigidbody _headShackle = null!;
    [Authored] private Brick _brickScript = null!;
    [Authored] private List<Rigidbody> _collapseBodies = [];
    [Authored] private EffectSoundBank? _collapseSound;
    [Authored] private CharacterMovementState[] _quickerCollapseMoves = [];

    /// <summary>Seconds from the attack to the collapse.</summary>
    [Authored] private float _collapseTime = 0.7f;

    private readonly List<ConfigurableJoint> _shackleJoints = [];
    private Vector3 _startingShackledPosition;
    private float _collapseCounter;
    private bool _initialised;
    private bool _hasPressedAttackInput;
    private bool _attacked;

    protected override void OnBegin() => StartRoutine(WaitForHero());

    protected override void OnFrame()
    {
        if (!_initialised || _shackledCharacter == null) return;
        if (_shackleJoints.Count == 0) Shackle(_shackledCharacter);
        else if (!_attacked) Hold(_shackledCharacter);
        else GiveWay(_shackledCharacter);
    }

    public void CreateShackle(Rigidbody shackleBody, Rigidbody body, Vector3 localOffset)
    {
        var joint = shackleBody.GameObject.AddComponent<ConfigurableJoint>();
        joint.ConnectedBody = body;
        joint.Anchor = Vector3.Zero;
        joint.ConnectedAnchor = localOffset;
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Limited;
        joint.LinearLimit = 0.9f;
        joint.XDrive = joint.YDrive = joint.ZDrive = new(SlackSpring, ShackleDamper);
        _shackleJoints.Add(joint);
    }

    public void BreakJoints()
    {
        foreach (var joint in _shackleJoints)
        {
            if (joint == null) continue;
            var shackle = joint.RequireComponent<Rigidbody>();
            shackle.IsKinematic = false;
            shackle.Velocity = Vector3.Up * 2 + Random.OnUnitSphere;
            shackle.AngularVelocity = Random.OnUnitSphere * 20;
            shackle.Transform.SetParent(Transform.Parent);
            if (joint.ConnectedBody != null) joint.ConnectedBody.AddForce(Transform.Forward * 8, ForceMode.VelocityChange);
            Destroy(joint);
        }
        _brickScript.Smash(smasher: null, Vector3.Zero, collisionMagnitude: 10, Transform.Forward, explosiveForce: 10);
    }

    private IEnumerator WaitForHero()
    {
        while (_shackledCharacter == null)
        {
            if (PlayerManager.Main?.VontelHero is { } hero) _shackledCharacter = hero.Movement;
            else yield return null;
        }
        var rack = GetComponentsInChildren<Collider>();
        rack.IgnoreCollisions(_shackledCharacter.LeftLeg.GetComponentsInChildren<Collider>(), ignore: true);
        rack.IgnoreCollisions(_shackledCharacter.RightLeg.GetComponentsInChildren<Collider>(), ignore: true);
        var head = _shackledCharacter.Head.GetComponentsInChildren<Collider>();
        _headShackle.GetComponentsInChildren<Collider>().IgnoreCollisions(head, ignore: true);
        _startingShackledPosition = shackledCharacterDummy.Position;
        _shackledCharacter.ForceFacingDirection(Transform.Forward);
        _initialised = true;
    }

    private void Shackle(CharacterMovement hero)
    {
        CreateShackle(_leftArmShackle, hero.LeftHand, Vector3.Up * 0.12f);
        CreateShackle(_rightArmShackle, hero.RightHand, Vector3.Up * 0.12f);
        CreateShackle(_leftLegShackle, hero.LeftLeg, Vector3.Up * 0.2f);
        CreateShackle(_rightLegShackle, hero.RightLeg, Vector3.Up * 0.2f);
        CreateShackle(_headShackle, hero.Head, new(0, 0.51f, -0.04f));
    }

    private void Hold(CharacterMovement hero)
    {
        var drive = new JointDrive(SlackSpring + MathF.Min(_collapseCounter * 1900, 2000), ShackleDamper);
        foreach (var joint in _shackleJoints)
            if (joint != null) joint.XDrive = joint.YDrive = joint.ZDrive = drive;
        _collapseCounter += Time.Delta;
        hero.ForceFacingDirection(Transform.Forward);

        _hasPressedAttackInput |= hero.Input != null && (hero.Input.PressPrimary() || hero.Input.PressSecondary());
        if (_collapseCounter <= EarliestAttackSeconds || !_hasPressedAttackInput) return;
        _attacked = true;
        _collapseCounter = 0;
        if (!Array.Exists(_quickerCollapseMoves, hero.IsCurrentlyPlaying)) return;
        Log.Info("Quicker collapse ");
        _collapseCounter = _collapseTime - QuickCollapseSeconds;
    }

    private void GiveWay(CharacterMovement hero)
    {
        _collapseCounter += Time.Delta;
        if (_collapseCounter < _collapseTime && Vector3.Distance(hero.Position, _startingShackledPosition) <= BreakingDistance) return;
        _collapseSound.Play(Transform.Position);
        BreakJoints();
        foreach (var body in _collapseBodies)
        {
            body.IsKinematic = false;
            body.AddForceAtPosition(Transform.Forward * -5, Transform.Position + Vector3.Up * 3, ForceMode.VelocityChange);
        }
        Enabled = false;
    }
}
