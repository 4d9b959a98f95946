namespace CornerOffice.Combat;

/// <summary>Hangs those around it in the air for some seconds, anew with each tick. It belongs to the main hero.</summary>
public sealed class DrainHealthZone : Behaviour
{
    private const float HangHeight = 2.6f;
    private const float HangSeconds = 4;
    private const float TurnDegreesPerSecond = 290;

    /// <summary>The shares of its time that are left when a hanging victim plays its state again.</summary>
    private static readonly float[] _replayShares = [0.66f, 0.4f, 0.2f];

    /// <summary>What the victims play; its clip does the harm.</summary>
    public CharacterMovementState movementState = null!;
    public CharacterMovementState? releaseMovementState;

    /// <summary>Seconds from one tick to the next.</summary>
    [Authored] private float _drainRate = 0.2f;
    [Authored] private float _drainRange = 0.2f;

    private readonly List<Health> _alreadyHitHealths = [];
    private Unit? _owner;
    private float _counter;

    protected override void OnBegin() => Setup(UnitManager.Instance.GetHero() ?? _owner);

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_counter < _drainRate) return;
        _counter -= _drainRate;
        _alreadyHitHealths.Clear();
        foreach (var collider in Surroundings.InSphere(Transform.Position, _drainRange, DamageZone.GetMask(_owner)))
            if (collider.GetComponentInParent<Health>() is { IsAlive: true } health && IsTarget(health)) Catch(health);
    }

    public void Setup(Unit? owner) => (_owner, _counter) = (owner, _drainRate * 0.95f);

    /// <summary>The hanging outlives the zone, but not the character.</summary>
    public void CreateJoint(CharacterMovement character, Vector3 hangFromPoint, Vector3 direction, float time) =>
        CoroutineUtils.StartCoroutine(CreateJointRoutine(character, hangFromPoint, direction, time));

    public IEnumerator CreateJointRoutine(CharacterMovement character, Vector3 hangFromPoint, Vector3 direction, float time)
    {
        yield return Wait.EndOfFrame;
        if (character == null) yield break;
        character.ForceFacingDirection(-direction);
        var joint = Hang(character, hangFromPoint);
        var hook = joint.ConnectedBody!.Transform;

        var replays = 0;
        for (var left = time; left > 0; left -= Time.Delta)
        {
            if (replays < _replayShares.Length && left <= time * _replayShares[replays])
            {
                replays++;
                PlayIfAlive(character, movementState);
            }
            if (replays == 0)
                hook.Rotation = Quaternion.RotateTowards(hook.Rotation, Quaternion.LookRotation(-direction), TurnDegreesPerSecond * Time.Delta);
            yield return null;

            // Joint and hook have gone with it.
            if (character == null) yield break;
        }
        Destroy(joint);
        Destroy(hook.GameObject);
        PlayIfAlive(character, releaseMovementState);
        character.HeadBecomeFragile(isFragile: true);
    }

    private static ConfigurableJoint Hang(CharacterMovement character, Vector3 point)
    {
        var hook = new GameObject("Hook");
        hook.Transform.SetParent(character.Transform);
        hook.Transform.SetPositionAndRotation(point, character.Spine2.Rotation);
        var hookBody = hook.AddComponent<Rigidbody>();
        hookBody.IsKinematic = true;

        var joint = character.Spine2.GameObject.AddComponent<ConfigurableJoint>();
        joint.XDrive = joint.YDrive = joint.ZDrive = new(character.Torso.Mass * 200 + 90, 20);
        joint.AngularXDrive = joint.AngularYZDrive = new(200, 10);
        joint.ConnectedBody = hookBody;
        joint.Anchor = new(0, 0.1f, 0.1f);
        joint.ConnectedAnchor = new(0, 0, 0.01f);
        return joint;
    }

    private static void PlayIfAlive(CharacterMovement character, CharacterMovementState? state)
    {
        if (state != null && character.Health.IsAlive) character.PlayMovementState(state, forceInterrupt: true);
    }

    private bool IsTarget(Health health)
    {
        var unit = health.Unit;
        if (!unit.HasBody || _alreadyHitHealths.Contains(health)) return false;
        return _owner == null || unit.Faction != _owner.Faction || (unit.Faction == FactionType.Enemy && unit != _owner);
    }

    private void Catch(Health health)
    {
        var unit = health.Unit;
        _alreadyHitHealths.Add(health);
        if (!unit.Movement.IsCurrentlyPlaying(movementState)) unit.Movement.TryImposeMovementState(movementState, forceInterrupt: true);
        CreateJoint(unit.Movement, unit.Position.WithY(HangHeight), (unit.Position - Transform.Position).WithY(0).Normalized, HangSeconds);
    }
}
