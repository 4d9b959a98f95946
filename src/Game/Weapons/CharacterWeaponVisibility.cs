namespace CornerOffice.Weapons;

/// <summary>The weapons in a character's hands.</summary>
public class CharacterWeaponVisibility : Behaviour
{
    private float _lastFiredTime = float.NegativeInfinity;

    /// <summary>Null with empty hands.</summary>
    public Weapon? CurrentWeapon => GetComponentInChildren<Weapon>();

    /// <summary>What is left of the weapons that broke in its hands; it fades with the corpse.</summary>
    public List<Renderer> DestroyedWeaponRenderers { get; } = [];

    /// <summary>What it carries between moves.</summary>
    public WeaponType? AlwaysShowWeaponType { get; set; }

    public void ShowWeapon(WeaponType? type) { }
    public void HideAllWeapons() { }

    /// <summary>Back to the weapon that is always in hand.</summary>
    public void HasExittedMovementState() { }

    public void HideWeapon(WeaponType type) { }

    /// <summary>All that are held.</summary>
    public void FireWeapon()
    {
        var character = RequireComponentInParent<CharacterMovement>();
        foreach (var weapon in GetComponentsInChildren<Weapon>()) weapon.Fire(character);
        if (CurrentWeapon != null) _lastFiredTime = Time.Now;
    }

    public bool HasFiredWeaponRecently(float seconds) => Time.Now - _lastFiredTime < seconds;
}
