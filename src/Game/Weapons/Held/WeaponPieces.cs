namespace CornerOffice.Weapons;

/// <summary>Replaces a broken weapon with the pieces that are hidden inside it.</summary>
internal static class WeaponPieces
{
    private const float FastestSpin = 10;

    public static void BreakApart(GameObject weapon, Vector3 force, float explosiveForce)
    {
        // The pieces must not be children of the arm, or they would get its scale.
        var wielder = weapon.GetComponentInParent<CharacterMovement>();
        foreach (var gib in weapon.GetComponentsInChildren<Gib>(includeInactive: true))
        {
            if (!gib.TryGetComponent<Rigidbody>(out var piece)) continue;
            piece.Transform.SetParent(wielder == null ? weapon.Transform.Parent : wielder.Transform);
            piece.GameObject.SetActive(true);
            piece.IsKinematic = false;
            piece.MaxAngularVelocity = FastestSpin;
            piece.AngularVelocity = Random.OnUnitSphere * explosiveForce;
            piece.Velocity = force * Random.Range(0.2f, 1) + Random.OnUnitSphere * explosiveForce;
            piece.ResetInertiaTensor();
            piece.ResetCenterOfMass();
        }
        EngineObject.Destroy(weapon);
    }
}
