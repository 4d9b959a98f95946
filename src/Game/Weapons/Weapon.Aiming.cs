namespace CornerOffice.Weapons;

/// <content>Finds the target, turns the arm toward it, and shows the laser sight.</content>
public sealed partial class Weapon
{
    private const float SightXDistance = 28;
    private const float AimHeightAboveHips = 0.42f;
    private const float LaserSightLength = 50;

    [Authored] private bool _automatticallyStartTargetting = true;
    [Authored] private bool _findNewTargetEveryFrame;

    /// <summary>How far above or below the wielder the weapon looks for a target.</summary>
    [Authored] private float _sightYDistance = 3;

    /// <summary>The force that turns the arm to the target. With 0, only the clip holds the arm.</summary>
    [Authored] private float _targettingForce;

    /// <summary>
    /// Whether the arm is also turned to the side that the wielder faces, left or right, even if the weapon has a target.
    /// </summary>
    [Authored] private bool _aimForward;

    [Authored] private Material? _laserGlowMaterial;
    [Authored] private LayerMask _laserLayerMask;

    /// <summary>Whether the laser sight stays on after a shot.</summary>
    [Authored] private bool _dontSwitchOffLaser;

    private Unit? _targetUnit;
    private Vector3 _lastTargetDirection;
    private LineRenderer? _laser;
    private Material? _originalLaserMaterial;
    private bool _targettingOn;

    public bool IsTargetting => _targettingOn && !TargetIsLocked;
    public bool TargetIsLocked { get; private set; }

    /// <summary>Whether a move holds the arm stretched forward.</summary>
    public bool LockedInPosition { get; private set; }

    public void SetLockInPositionVariable(bool locked) => LockedInPosition = locked;
    public void SetTargetDirection(Vector3 targetDirection) => _lastTargetDirection = targetDirection;
    public Vector3 GetTargetDirection() => _lastTargetDirection;

    public void StartTargetting()
    {
        _targettingOn = true;
        TargetIsLocked = false;
        ShowLaserSight(isShown: true, _originalLaserMaterial);
        if (Character is not { } character) return;
        if (character.AI is { } ai) _targetUnit = ai.TargetUnit;
        else if (_targetUnit == null)
        {
            _targetUnit = FindEnemyAhead(character, includeFriends: LevelManager.FriendlyFire);
            Log.Info($"Target unit {_targetUnit?.Name}");
        }
    }

    public void StopTargetting()
    {
        _targettingOn = TargetIsLocked = false;
        ShowLaserSight(isShown: false, _originalLaserMaterial);
    }

    /// <summary>Keeps aiming in the present direction.</summary>
    public void LockTargettingDirection() => _targettingOn = TargetIsLocked = true;

    private Unit? FindEnemyAhead(CharacterMovement character, bool includeFriends) => UnitManager.HasInstance
        ? UnitManager.Instance.FindNearestEnemyUnit(
            character.Unit, character.FacingDirection, SightXDistance, _sightYDistance, includeFriends)
        : null;

    private void Aim(CharacterMovement character, Rigidbody arm)
    {
        var ahead = Vector3.Right * character.FacingDirection;
        if (_targettingOn && _targettingForce > 0)
        {
            if (TargetIsLocked && _lastTargetDirection.SqrMagnitude >= 1e-10f) AimFirmly(arm, _lastTargetDirection);
            else if (_targetUnit != null) AimFirmly(arm, GetDirectionTo(_targetUnit));
            else AimLoosely(arm, LevelManager.MovingOnXZ ? character.XZFacingDirection : ahead);
        }
        if (_aimForward) AimLoosely(arm, ahead);
    }

    private Vector3 GetDirectionTo(Unit target)
    {
        var way = target.Position.PlusY(AimHeightAboveHips) - firePoint.Position;
        return (LevelManager.MovingOnXZ ? way : way.WithZ(0)).Normalized;
    }

    private void AimFirmly(Rigidbody arm, Vector3 direction) => TurnArm(arm, direction, _targettingForce, damping: 5);
    private void AimLoosely(Rigidbody arm, Vector3 direction) => TurnArm(arm, direction, 0.4f * _targettingForce, damping: 3);

    private void TurnArm(Rigidbody arm, Vector3 direction, float force, float damping)
    {
        _lastTargetDirection = direction;
        arm.AddCouple(direction * (force * Time.Delta), Vector3.Up);
        arm.AngularVelocity *= 1 - damping * Time.Delta;
    }

    private void ShowLaserSight(bool isShown, Material? material)
    {
        if (_laser == null) return;
        _laser.Enabled = isShown;
        if (material != null) _laser.SharedMaterial = material;
    }

    private void DrawLaserSight()
    {
        if (_laser != null && Physics.Raycast(firePoint.Position, firePoint.Forward, out var hit, LaserSightLength, _laserLayerMask))
            _laser.SetPositions([firePoint.Position, hit.Point]);
    }
}
