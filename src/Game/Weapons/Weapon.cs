namespace CornerOffice.Weapons;

/// <summary>Something in a character's hand that can be fired and aimed.</summary>
public abstract class Weapon : Behaviour
{
    /// <summary>While a move holds the arm out straight.</summary>
    /// <summary>The muzzle, or the tip of what is swung.</summary>
    public Transform? firePoint;

    [Authored] private bool _isMelee;

    /// <summary>It hits by being swung.</summary>
    public bool IsMelee => _isMelee;

    public bool LockedInPosition { get; set; }

    public abstract bool IsTargetting { get; }

    public abstract void Fire(CharacterMovement character);
    public abstract void StartTargetting();
    public abstract void StopTargetting();

    /// <summary>Goes on aiming where it aims now.</summary>
    public abstract void LockTargettingDirection();
}
