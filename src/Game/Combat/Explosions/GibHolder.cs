namespace CornerOffice.Combat;

/// <summary>Holds the hidden pieces of an object, and scatters them when the object breaks.</summary>
public sealed class GibHolder : Behaviour
{
    private const float ExplosionRadius = 45;

    /// <summary>Whether pieces that are inside the ground appear, too.</summary>
    [Authored] private bool _canSpawnGibInGround = true;

    public void Explode(Vector3 startVelocity, Vector3 angularVelocity, float explosionForce)
    {
        GameObject.SetActive(true);
        foreach (var piece in GetComponentsInChildren<Rigidbody>(true))
        {
            if (!_canSpawnGibInGround && Surroundings.HasAny(piece.Position, 0.05f, LayerMasks.Ground)) continue;
            piece.GameObject.SetActive(true);
            piece.Velocity = startVelocity;
            piece.AngularVelocity = angularVelocity + 5 * Random.OnUnitSphere;
            piece.AddExplosionForce(explosionForce, Transform.Position, ExplosionRadius);
        }
    }
}
