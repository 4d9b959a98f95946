namespace CornerOffice.Weapons;

/// <summary>
/// The weapons in a character's hands. There is no inventory: a weapon is created when a movement state shows it, and destroyed when the
/// state ends. One type can be kept, and is shown again between moves.
/// </summary>
public sealed class CharacterWeaponVisibility : Behaviour
{
    private const float LeftGripSeconds = 0.2f;
    private const float DetachedSpin = 10;

    [Authored] private Transform _weaponArm = null!;
    [Authored] private Transform _offHandWeaponArm = null!;
    [Authored] private WeaponType? _alwaysShowWeaponType;

    private readonly List<WeaponType> _destroyedWeapons = [];
    private Weapon? _currentMainWeapon;
    private Weapon? _currentOffHandWeapon;
    private Weapon? _currentJointBasedWeapon;
    private WeaponType? _currentWeaponType;
    private ConfigurableJoint? _leftHandJoint;
    private ConfigurableJoint? _rightHandJoint;
    private IEnumerator? _slowlyAttachHandRoutine;
    private float _lastFiredTime = float.NegativeInfinity;

    /// <summary>The weapon in the character's hands, or null.</summary>
    public Weapon? CurrentWeapon => _currentMainWeapon.OrNull() ?? _currentOffHandWeapon.OrNull() ?? _currentJointBasedWeapon.OrNull();

    /// <summary>The type that the character holds between moves.</summary>
    public WeaponType? AlwaysShownWeaponType => _alwaysShowWeaponType;

    /// <summary>The pieces of weapons that broke in the character's hands. They fade together with the corpse.</summary>
    public List<Renderer> DestroyedWeaponRenderers { get; } = [];

    // Looked up when it is first needed, because the character may ask for its weapons before this component is created.
    private CharacterMovement Character => field ??= RequireComponent<CharacterMovement>();

    private bool KeepsAWeapon => _alwaysShowWeaponType != null && _alwaysShowWeaponType != WeaponType.None && Character.Health.IsAlive;

    protected override void OnBegin()
    {
        if (CurrentWeapon == null) ShowKeptWeapon();
    }

    public void SetAlwaysShownWeaponType(WeaponType? weaponToShow) => _alwaysShowWeaponType = weaponToShow;

    /// <summary>Shows a weapon. If its type has broken in these hands, only what is left of it is shown.</summary>
    public void ShowWeapon(WeaponType? weaponType)
    {
        if (weaponType == WeaponType.HideWeapons) DestroyWeapons();
        if (weaponType == null || FindTemplate(weaponType) == null) return;

        var hands = weaponType.attachedTo;
        if (hands is WeaponType.WeaponAttachTo.RightHand or WeaponType.WeaponAttachTo.BothHands)
            InstantiateWeapon(weaponType, ref _currentMainWeapon, _weaponArm)
                .Setup(Character, Character.RightHand, Character.RightFistDamager);
        if (hands is WeaponType.WeaponAttachTo.LeftHand or WeaponType.WeaponAttachTo.BothHands)
            InstantiateWeapon(weaponType, ref _currentOffHandWeapon, _offHandWeaponArm)
                .Setup(Character, Character.LeftHand, Character.LeftFistDamager);
        if (hands is not WeaponType.WeaponAttachTo.JointBased || _currentJointBasedWeapon != null) return;

        // Both hands hold this weapon, so they put away what they held before.
        DestroyWeapons();
        var weapon = InstantiateWeapon(weaponType, ref _currentJointBasedWeapon, _weaponArm);
        weapon.Setup(Character, Character.RightHand, Character.RightFistDamager);
        AttachJointBasedWeapon(weaponType, weapon);
    }

    /// <summary>Hides the weapon that was shown last, if it has the given type. A weapon that is kept between moves stays.</summary>
    public void HideWeapon(WeaponType weaponType)
    {
        if (KeepsAWeapon && weaponType == _alwaysShowWeaponType) return;
        if (weaponType != _currentWeaponType || (CurrentWeapon == null && !KeepsAWeapon)) return;
        DestroyWeapons();

        // A character that has just died gets its kept weapon back, too, so that it can drop the weapon.
        ShowWeapon(_alwaysShowWeaponType);
    }

    /// <summary>
    /// Hides all weapons, unless the character is alive and keeps a weapon between moves. Dead characters drop those that can be dropped.
    /// </summary>
    public void HideAllWeapons()
    {
        if (KeepsAWeapon) return;
        DropOrDestroy(ref _currentMainWeapon);
        DropOrDestroy(ref _currentOffHandWeapon);
        DropOrDestroy(ref _currentJointBasedWeapon);
    }

    /// <summary>Called at the end of a movement state. Shows the type that is kept.</summary>
    public void HasExittedMovementState() => ShowKeptWeapon();

    public bool Holds(Weapon weapon) =>
        weapon == _currentMainWeapon || weapon == _currentOffHandWeapon || weapon == _currentJointBasedWeapon;

    public void FireWeapon()
    {
        if (CurrentWeapon == null)
        {
            Log.Error("No weapon ", this);
            return;
        }
        if (_currentMainWeapon != null) _currentMainWeapon.Fire(Character);
        if (_currentOffHandWeapon != null) _currentOffHandWeapon.Fire(Character);
        if (_currentJointBasedWeapon != null) _currentJointBasedWeapon.Fire(Character);
        _lastFiredTime = Time.Now;
    }

    public bool HasFiredWeaponRecently(float period) => Time.Now - period < _lastFiredTime;

    /// <summary>Called when the weapon has broken. After that, only what is left of it is shown.</summary>
    public void SetWeaponDestroyed()
    {
        if (CurrentWeapon is not { } weapon) return;
        _destroyedWeapons.Add(_currentWeaponType!);
        DestroyedWeaponRenderers.RemoveAll(static renderer => renderer == null);
        DestroyedWeaponRenderers.AddRange(weapon.GetGibRenderers());

        DestroyWeapon(ref _currentMainWeapon);
        DestroyWeapon(ref _currentOffHandWeapon);
        DetachWeapon();
        _currentJointBasedWeapon = null;
        _alwaysShowWeaponType = WeaponType.None;
        if (Character.CurrentMovementState?.showWeaponType == _currentWeaponType) ShowWeapon(_currentWeaponType);
    }

    /// <summary>Makes the hands let go of a weapon that is held by joints.</summary>
    public void DetachWeapon()
    {
        if (_currentJointBasedWeapon.OrNull() is { WeaponBody: { } body }) body.MaxAngularVelocity = DetachedSpin;
        Destroy(_leftHandJoint);
        Destroy(_rightHandJoint);
    }

    private void ShowKeptWeapon()
    {
        if (KeepsAWeapon) ShowWeapon(_alwaysShowWeaponType);
    }

    private Weapon? FindTemplate(WeaponType type) => _destroyedWeapons.Contains(type) ? type.prefabOnceBroken : type.prefab;

    /// <summary>Creates a weapon. It has the size of its template, whatever the character's size is.</summary>
    private Weapon InstantiateWeapon(WeaponType weaponType, ref Weapon? slot, Transform holder)
    {
        DestroyWeapon(ref slot);
        var template = FindTemplate(weaponType)!;
        var rotation = holder.Rotation * Quaternion.Euler(weaponType.localEulerAngles);
        var weapon = Instantiate(template, holder.TransformPoint(weaponType.localPosition), rotation, holder);
        var (size, parentSize) = (template.Transform.LocalScale, weapon.Transform.Parent!.LossyScale);
        weapon.Transform.LocalScale = new(size.X / parentSize.X, size.Y / parentSize.Y, size.Z / parentSize.Z);
        weapon.Type = _currentWeaponType = weaponType;

        if (weapon.GetComponentInChildren<CharacterRecolorObject>() is { } recolor)
        {
            recolor.Recolor(Character.Unit.Faction);
            recolor.RegisterCharacterColors(Character.CharacterColors);
        }
        return slot = weapon;
    }

    /// <summary>Connects a weapon to the hands by joints. The right hand holds it at once, and the left one after a moment.</summary>
    private void AttachJointBasedWeapon(WeaponType type, Weapon weapon)
    {
        if (weapon.leftHandJointTransform is { } left)
        {
            _leftHandJoint = JointUtils.CreateJoint(weapon.GameObject, Character.LeftHand, left.LocalPosition,
                Character.LeftHandEnd.LocalPosition, freezeMotion: false, freezeAngle: false, motionDrive: 0, type.leftHandAngularDrive);
            var grip = JointUtils.EditJointMotionDriveOverTime(
                _leftHandJoint, type.leftHandMotionDrive, LeftGripSeconds, type.leftHandMotionFreeze);
            StartRoutine(RoutineUtils.Assign(this, ref _slowlyAttachHandRoutine, grip));
        }
        if (weapon.rightHandJointTransform is not { } right) return;
        _rightHandJoint = JointUtils.CreateJoint(weapon.GameObject, Character.RightHand, right.LocalPosition,
            Character.RightHandEnd.LocalPosition, type.rightHandMotionFreeze, freezeAngle: false, type.rightHandMotionDrive,
            type.rightHandAngularDrive);
    }

    private void DropOrDestroy(ref Weapon? slot)
    {
        if (slot != null && slot.MustDrop(Character))
        {
            DetachWeapon();
            slot.DropWeapon(Character);
            slot = null;
        }
        DestroyWeapon(ref slot);
    }

    private void DestroyWeapons()
    {
        DestroyWeapon(ref _currentOffHandWeapon);
        DestroyWeapon(ref _currentMainWeapon);
        DestroyWeapon(ref _currentJointBasedWeapon);
    }

    private static void DestroyWeapon(ref Weapon? slot)
    {
        if (slot != null) Destroy(slot.GameObject);
        slot = null;
    }
}
