namespace CornerOffice.Weapons;

/// <summary>
/// Hangs nearby characters by the chest for a while, except for heroes, and pulls in each nearby <see cref="ScienceObject"/>.
/// </summary>
public sealed class MagnetBomb : AreaBomb
{
    private const float WarmUpSeconds = 1;
    private const float TurnDegreesPerSecond = 290;

    /// <summary>Hanging characters play <see cref="movementState"/> each time that one of these fractions of the time is left.</summary>
    private static readonly float[] _stateShares = [0.66f, 0.4f, 0.2f];

    /// <summary>The state that hanging characters play.</summary>
    public CharacterMovementState? movementState;

    public CharacterMovementState? releaseMovementState;

    [Authored] private float _magnetTime = 2;
    [Authored] private EffectSoundBank? _magnetSoundActivate;
    [Authored] private ParticleSystem _magnetParticles = null!;

    private readonly List<ScienceObject> _magneticObjects = [];
    private Rigidbody _rigidbody = null!;
    private float _currentMagnetTime;
    private bool _magnetOn;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnBegin()
    {
        _magnetParticles.GameObject.SetActive(true);
        _currentMagnetTime = _magnetTime;
        StartRoutine(MagnetInitializing());
    }

    protected override void OnPhysicsStep()
    {
        if (!_magnetOn || _currentMagnetTime <= 0) return;
        _currentMagnetTime -= Time.Delta;
        SuckMagneteticObjects(Transform.Position);
    }

    /// <summary>Returns the objects in range that the magnet pulls. The next call reuses the list.</summary>
    public List<ScienceObject> MagneticObjectsInRange() => FindInRange(_magneticObjects);

    public void SuckMagneteticObjects(Vector3 worldPoint)
    {
        // The pull changes the speed by 1 in a physics step of full length. The shorter steps of slow motion pull less, so that the pull
        // per second stays the same.
        var pull = Time.Delta / TimeManager.FullStep;
        foreach (var thing in MagneticObjectsInRange())
            thing.RigidBody.PushAt(Vector3.Zero, (worldPoint - thing.RigidBody.Position).Normalized * pull, ForceMode.VelocityChange);
    }

    public IEnumerator MagnetInitializing()
    {
        yield return Wait.Seconds(WarmUpSeconds);
        Pop(_magnetSoundActivate);
        _magnetOn = true;
        _rigidbody.IsKinematic = true;
        foreach (var character in CharactersInRange()) CreateJointForCharacters(character, Transform.Position, _magnetTime);
    }

    /// <summary>Hangs a character for a time, even if the bomb is removed earlier.</summary>
    public void CreateJointForCharacters(CharacterMovement character, Vector3 hangFromPoint, float time) =>
        CoroutineUtils.StartCoroutine(CreateJointRoutine(character, hangFromPoint, time));

    public IEnumerator CreateJointRoutine(CharacterMovement character, Vector3 hangFromPoint, float time)
    {
        yield return Wait.EndOfFrame;
        if (character != null) yield return Hang(character, hangFromPoint, time);
        if (_rigidbody != null) _rigidbody.IsKinematic = false;
        Destroy(this);
    }

    private IEnumerator Hang(CharacterMovement character, Vector3 point, float seconds)
    {
        var hook = CreateHook(character, point);
        var joint = TieChest(character, hook);
        var statesPlayed = 0;
        for (var left = seconds; left > 0; left -= Time.Delta)
        {
            // The position is taken as a direction, so the hook turns away from the scene's origin.
            if (statesPlayed == 0)
                hook.Rotation = Quaternion.RotateTowards(hook.Rotation, Quaternion.LookRotation(point), TurnDegreesPerSecond * Time.Delta);
            if (statesPlayed < _stateShares.Length && left <= _stateShares[statesPlayed] * seconds)
            {
                statesPlayed++;
                if (movementState != null && character.Health.IsAlive) character.PlayMovementState(movementState, forceInterrupt: true);
            }
            yield return null;
            if (character == null) yield break;
        }
        Destroy(joint);
        Destroy(hook.GameObject);
        if (character.Health.IsAlive) Release(character);
    }

    private static Rigidbody CreateHook(CharacterMovement character, Vector3 point)
    {
        var hook = new GameObject("Magnet Hook");
        hook.Transform.SetParent(character.Transform);
        hook.Transform.SetPositionAndRotation(point, character.Spine2.Rotation);
        var body = hook.AddComponent<Rigidbody>();
        body.IsKinematic = true;
        return body;
    }

    private static ConfigurableJoint TieChest(CharacterMovement character, Rigidbody hook)
    {
        var joint = character.Spine2.GameObject.AddComponent<ConfigurableJoint>();
        var drive = new JointDrive(spring: character.Torso.Mass * 2000 + 90, damper: 20);
        joint.XDrive = joint.YDrive = joint.ZDrive = joint.AngularXDrive = joint.AngularYZDrive = drive;
        joint.ConnectedBody = hook;
        joint.Anchor = new(0, 0.1f, 0.1f);
        joint.ConnectedAnchor = new(0, 0, 0.01f);
        return joint;
    }

    private void Release(CharacterMovement character)
    {
        if (releaseMovementState == null)
        {
            character.TryExitState(movementState);
            return;
        }
        character.PlayMovementState(releaseMovementState, forceInterrupt: false);
        character.HeadBecomeFragile(true);
    }
}
