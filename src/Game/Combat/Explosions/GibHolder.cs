namespace CornerOffice.Combat;

/// <summary>Keeps the pieces of something hidden until it breaks.</summary>
public sealed class GibHolder : Behaviour
{
    private const float ExplosionRadius = 45;

    /// <summary>Otherwise a piece that lies inside the ground stays hidden.</summary>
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
