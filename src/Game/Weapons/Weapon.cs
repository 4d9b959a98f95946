namespace CornerOffice.Weapons;

/// <summary>Something in a character's hand that can be fired and aimed.</summary>
public abstract class Weapon : Behaviour
{
    /// <summary>While a move holds the arm out straight.</summary>
    public bool LockedInPosition { get; set; }

    public abstract bool IsTargetting { get; }

    public abstract void Fire(CharacterMovement character);
    public abstract void StartTargetting();
    public abstract void StopTargetting();

    /// <summary>Goes on aiming where it aims now.</summary>
    public abstract void LockTargettingDirection();
}
