namespace CornerOffice.Tower;

/// <summary>A piece of a floor tile.</summary>
public sealed class TileGiblet : Behaviour
{
    /// <summary>Whether the piece is destroyed instead of thrown.</summary>
    [Authored] private bool _destroyOnGib;

    /// <summary>Throws the piece up and away from a position.</summary>
    public void Gib(Vector3 position, float force)
    {
        if (_destroyOnGib)
        {
            Destroy(GameObject);
            return;
        }
        var body = RequireComponent<Rigidbody>();
        body.IsKinematic = false;
        GameObject.SetActive(true);
        body.AddForce((Transform.Position - position + Vector3.Up).Normalized * force, ForceMode.Impulse);
        Transform.SetParent(null);
    }
}
