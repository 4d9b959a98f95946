namespace CornerOffice.Weapons;

/// <summary>
/// Lets a part of a weapon hang down from the fist, however the arm is held. In moves that are made with the weapon, the part points along
/// the arm instead.
/// </summary>
public sealed class HangsFromFist : Behaviour
{
    private Weapon _weapon = null!;

    protected override void OnCreate() => _weapon = RequireComponentInParent<Weapon>();

    protected override void OnLateFrame()
    {
        if (_weapon.HasBeenDropped || _weapon.Character is not { } wielder) return;
        if (wielder.CurrentMovementState?.showWeaponType == _weapon.Type) Transform.LocalRotation = Quaternion.Identity;
        else Transform.Rotation = Quaternion.LookRotation(wielder.Torso.Transform.Forward.WithY(0));
    }
}
