namespace CornerOffice.Weapons;

/// <summary>Points a long weapon at a position beside its wielder. The position can move to the head of the nearest enemy.</summary>
public sealed class WeaponMaintainDirection : Behaviour
{
    private const float Damping = 3;
    private const float TurnAboutSpeedM = 5;

    public Rigidbody bodyToMaintain = null!;
    public Transform? weaponTopPosition;
    public Transform? weaponBottomPosition;
    public float targettingForce;

    /// <summary>The position at which the weapon points, relative to the wielder.</summary>
    public Vector3 fixedAimDirection;

    /// <summary>Whether the position is mirrored when the wielder faces left. Only used in levels that are seen from the side.</summary>
    public bool faceUnitDirection;

    /// <summary>Whether the weapon turns to the nearest enemy of its wielder. Only used in levels that are seen from the side.</summary>
    public bool shouldLockOntoPlayer;

    // The speeds and distances for aiming at an enemy. The weapon begins to turn to the enemy at the greater distance, and points
    // straight at the enemy's head at the smaller one.
    public float lockOnSpeedMax;
    public float lockOnSpeedMin;
    public float lockOnDistanceMax;
    public float lockOnDistanceMin;

    private Weapon _attachedWeapon = null!;
    private Vector3 _lastAimPosition;

    public Vector3 MidPoint => (weaponTopPosition!.Position + weaponBottomPosition!.Position) / 2;

    protected override void OnCreate() => _attachedWeapon = RequireComponent<Weapon>();

    protected override void OnBegin()
    {
        if (_attachedWeapon.Character is { } wielder) _lastAimPosition = GetRestingAim(wielder);
    }

    protected override void OnPhysicsStep()
    {
        if (weaponTopPosition == null || weaponBottomPosition == null || targettingForce <= 0) return;
        if (_attachedWeapon.Character is not { } wielder) return;

        var aim = GetRestingAim(wielder);
        _lastAimPosition = shouldLockOntoPlayer && !LevelManager.MovingOnXZ ? SlideToEnemy(wielder, aim) : aim;

        var pull = (_lastAimPosition - wielder.Position) * (targettingForce * 0.4f * Time.Delta);
        bodyToMaintain.AddForceAtPosition(pull, weaponTopPosition.Position, ForceMode.Impulse);
        bodyToMaintain.AddForceAtPosition(-pull, weaponBottomPosition.Position, ForceMode.Impulse);
        bodyToMaintain.AngularVelocity *= 1 - Damping * Time.Delta;
    }

    private Vector3 GetRestingAim(CharacterMovement wielder) =>
        wielder.Position + fixedAimDirection.MultiplyX(faceUnitDirection && !LevelManager.MovingOnXZ ? wielder.FacingDirection : 1);

    private Vector3 SlideToEnemy(CharacterMovement wielder, Vector3 aim)
    {
        if (!UnitManager.HasInstance || UnitManager.Instance.GetClosestEnemyFromObjectXZ(Transform, wielder.Unit.Faction) is not { } enemy)
            return aim;
        var head = enemy.HeadPosition;
        var nearness = Mathf.InverseLerp(lockOnDistanceMax, lockOnDistanceMin, Vector3.Distance(wielder.Position, head));
        if (nearness <= 0) return aim;

        var isBehind = (head.X - wielder.Position.X) * wielder.FacingDirection < 0;
        var speed = Mathf.Lerp(lockOnSpeedMax, lockOnSpeedMin, nearness) * (isBehind ? TurnAboutSpeedM : 1);
        return Vector3.MoveTowards(_lastAimPosition, Vector3.Lerp(aim, head, nearness), speed * Time.Delta);
    }
}
