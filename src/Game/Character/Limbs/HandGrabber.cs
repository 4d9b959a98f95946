namespace CornerOffice.Character;

/// <summary>A hand that can grab the first opponent that it touches.</summary>
public sealed class HandGrabber : Behaviour
{
    private const float Reach = 0.15f;

    /// <summary>The point of the hand that grips.</summary>
    [Authored] private Transform _grabDummy = null!;
    [Authored] private float _extraGrabTime;
    [Authored] private bool _canBeBroken = true;

    /// <summary>Seconds for which the grabbed character is stunned.</summary>
    [Authored] private float _stunTime;
    [Authored] private EffectSoundBank? _grabSound;

    private Unit _unit = null!;
    private ConfigurableJoint? _grabJoint;
    private CharacterMovement? _grabbed;
    private float _grabTime;

    public bool HasGrabbed => _grabJoint != null;
    public CharacterMovement? GrabbedCharacter => _grabbed.OrNull();

    /// <summary>Whether the hand lets go when its owner is stunned.</summary>
    public bool CanBeBroken => _canBeBroken;

    protected override void OnCreate() => _unit = RequireComponentInParent<Unit>();

    protected override void OnPhysicsStep()
    {
        if (!HasGrabbed && _grabTime <= 0) return;
        _grabTime -= Time.Delta;
        if (!HasGrabbed) Grab();
        else if (_grabTime <= 0) Release();
    }

    /// <summary>Reaches out for a number of seconds. If the hand grabs a character, it keeps hold for the rest of that time.</summary>
    public void TryGrab(float time) => _grabTime = _extraGrabTime + time;

    public void Release()
    {
        if (_grabbed != null) _grabbed.RemoveAttachedEnemy(_unit.Movement);
        Destroy(_grabJoint);
        (_grabbed, _grabJoint, _grabTime) = (null, null, 0);
    }

    private void Grab()
    {
        var others = _unit.Faction == FactionType.Hero && !LevelManager.FriendlyFire ? LayerMasks.Enemy : LayerMasks.Characters;
        foreach (var collider in Surroundings.InSphere(_grabDummy.Position, Reach, others))
        {
            if (collider.AttachedBody is not { } body) continue;
            var other = body.GetComponentInParent<Unit>();
            if (other == null || other == _unit || (!LevelManager.FriendlyFire && other.Faction == _unit.Faction)) continue;
            if (IsRepelledBy(other)) Recoil(other);
            else HoldOnTo(other.Movement, body);
            return;
        }
    }

    private bool IsRepelledBy(Unit other)
    {
        if (_unit.Faction != FactionType.Enemy || other.Hero is not { } hero) return false;
        return PassiveManager.Current.DoesHeroSmellBad(hero) || PassiveManager.Current.AreOdoursToxic(hero);
    }

    private void Recoil(Unit smelly)
    {
        _unit.Movement.ReactToSmell(smelly.Movement);
        EffectsController.MakeStinkLines(smelly.Position, Vector3.Up, count: 3);
    }

    private void HoldOnTo(CharacterMovement other, Rigidbody body)
    {
        _grabbed = other;
        other.AddAttachedEnemy(_unit.Movement);
        _grabJoint = GameObject.AddComponent<ConfigurableJoint>();
        _grabJoint.XMotion = _grabJoint.YMotion = _grabJoint.ZMotion = JointMotion.Locked;
        _grabJoint.AngularXDrive = _grabJoint.AngularYZDrive = new(40, 1);
        _grabJoint.Anchor = Transform.InverseTransformPoint(_grabDummy.Position);
        _grabJoint.ConnectedBody = body;
        _grabSound.Play(Transform.Position);
        if (_stunTime > 0) other.SetStunTime(_stunTime);
    }
}
