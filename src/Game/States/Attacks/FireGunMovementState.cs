namespace CornerOffice.States;

/// <summary>Shows a weapon, fires it when the clip calls for it, and ends after a set time.</summary>
public class FireGunMovementState : CharacterMovementState
{
    public float maxTime = 0.25f;

    /// <summary>
    /// Whether a jump can end the state. False for a weapon with which the player controls another character, because the jump button
    /// then makes that character jump.
    /// </summary>
    public bool canBeLeftByJumping = true;

    /// <summary>
    /// The weapon to fire. It disappears from the hand when the state ends. If <see cref="CharacterMovementState.showWeaponType"/> names
    /// another weapon, the weapon to fire stays in the hand.
    /// </summary>
    [Authored] private WeaponType? _weaponType;

    private Weapon? _weapon;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (_weaponType == null) Log.Error($"fire gun movement state has no weapon type {Name}", this);
        else if (_weaponType != showWeaponType) character.WeaponVisibility.ShowWeapon(_weaponType);
        _weapon = character.WeaponVisibility.CurrentWeapon ?? character.GetComponentInChildren<Weapon>(includeInactive: true);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time > maxTime) character.ExitState();
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        Log.Info($"PerformAction {Name} {_weapon != null}");
        if (_weapon == null) Log.Error("No weapon found", this);
        else _weapon.Fire(character);
    }

    public override bool CanBeInterruptedByJump() => canBeLeftByJumping;

    protected override void OnLoad()
    {
        showWeaponType ??= _weaponType;
        base.OnLoad();
    }
}
