namespace CornerOffice.Weapons;

/// <summary>Something in a character's hand that can be fired and aimed.</summary>
public abstract class Weapon : Behaviour
{
    /// <summary>The muzzle, or the tip of what is swung.</summary>
    public Transform? firePoint;

    public bool weaponCanBeBroken;

    [Authored] private bool _isMelee;

    /// <summary>It hits by being swung.</summary>
    public bool IsMelee => _isMelee;

    /// <summary>While a move holds the arm out straight.</summary>
    public bool LockedInPosition { get; set; }

    public abstract bool IsTargetting { get; }

    public abstract void Fire(CharacterMovement character);
    public abstract void StartTargetting();
    public abstract void StopTargetting();

    /// <summary>Goes on aiming where it aims now.</summary>
    public abstract void LockTargettingDirection();

    /// <summary>Falls into its pieces.</summary>
    public virtual void DestroyWeapon(Vector3 force, float explosiveForce, Vector3 point)
    {
        foreach (var gib in GetComponentsInChildren<Gib>(true))
        {
            if (!gib.TryGetComponent<Rigidbody>(out var piece)) continue;
            piece.Transform.SetParent(Transform.Parent);
            piece.GameObject.SetActive(true);
            piece.IsKinematic = false;
            piece.MaxAngularVelocity = 10;
            piece.AngularVelocity = Random.OnUnitSphere * explosiveForce;
            piece.Velocity = force * Random.Range(0.2f, 1) + Random.OnUnitSphere * explosiveForce;
            piece.ResetInertiaTensor();
            piece.ResetCenterOfMass();
        }
        Destroy(GameObject);
    }
}
