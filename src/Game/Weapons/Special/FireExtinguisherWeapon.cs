namespace CornerOffice.Weapons;

/// <summary>
/// Sprays the weapon's projectiles while the attack button is held. The move ends when the button is released or the extinguisher is
/// empty.
/// </summary>
public sealed class FireExtinguisherWeapon : WeaponAttackFunction
{
    /// <summary>Seconds of spraying until the extinguisher is empty.</summary>
    [Authored] private float _extinguishingTime;

    /// <summary>Seconds between two projectiles.</summary>
    [Authored] private float _fireRate;

    private Weapon? _weapon;
    private CharacterMovement? _character;
    private bool _isFiring;

    protected override void OnPhysicsStep()
    {
        if (_weapon == null || _character == null) return;
        if (_extinguishingTime <= 0)
        {
            StopFiring();
            return;
        }
        if (!_isFiring) StartRoutine(FireGun());
        _extinguishingTime -= Time.Delta;
        if (!_character.Input.HoldingPrimary()) StopFiring();
    }

    public override void Attack(CharacterMovement character, Weapon weapon)
    {
        _weapon = weapon;
        _character = character;
    }

    public IEnumerator FireGun()
    {
        if (_weapon == null || _character == null) yield break;
        _isFiring = true;
        EffectsController.CreateFIreExtinguisherFoam(_weapon.firePoint.Position);
        StartRoutine(_weapon.FireGun(_character, fireCount: 1));
        yield return Wait.Seconds(_fireRate);
        _isFiring = false;
    }

    public void StopFiring()
    {
        if (_weapon != null) _weapon.EndShowingState();
    }
}
