namespace CornerOffice.Engine;

/// <summary>What a ray or a moving sphere met.</summary>
public struct RaycastHit
{
    public Collider Collider;
    public Vector3 Point;

    /// <summary>Out of the surface.</summary>
    public Vector3 Normal;

    public float Distance;
    public readonly Rigidbody? Rigidbody => Collider == null ? null : Collider.AttachedBody;
    public readonly Transform Transform => Rigidbody == null ? Collider.Transform : Rigidbody.Transform;
}

/// <summary>
/// The world of bodies, and what can be asked of it. Queries ignore which layers collide and take a mask instead.
/// Casts skip triggers and what they start inside; overlaps find triggers too. Results come in a stable order.
/// </summary>
public static class Physics
{
    public static Vector3 Gravity { get; set; } = new(0, -22, 0);

    public static bool Raycast(Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance = Mathf.Infinity, int layerMask = -1) => throw new NotImplementedException();
    public static bool Raycast(Vector3 origin, Vector3 direction, float maxDistance = Mathf.Infinity, int layerMask = -1) => Raycast(origin, direction, out _, maxDistance, layerMask);

    /// <summary>All hits, nearest first; answers how many fitted into the buffer.</summary>
    public static int RaycastAll(Vector3 origin, Vector3 direction, Span<RaycastHit> hits, float maxDistance = Mathf.Infinity, int layerMask = -1) => throw new NotImplementedException();

    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out RaycastHit hit, float maxDistance = Mathf.Infinity, int layerMask = -1) => throw new NotImplementedException();
    public static int OverlapSphere(Vector3 center, float radius, List<Collider> found, int layerMask = -1) => throw new NotImplementedException();
    public static int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, List<Collider> found, int layerMask = -1) => throw new NotImplementedException();
    public static int OverlapCapsule(Vector3 start, Vector3 end, float radius, List<Collider> found, int layerMask = -1) => throw new NotImplementedException();

    public static void IgnoreCollision(Collider a, Collider b, bool ignore = true) => throw new NotImplementedException();

    /// <summary>Whether things of two layers bump into each other.</summary>
    public static bool DoLayersCollide(int a, int b) => throw new NotImplementedException();

    /// <summary>How far, and which way, the first shape must move to be free of the second.</summary>
    public static bool ComputePenetration(Collider a, Vector3 positionA, Quaternion rotationA, Collider b, Vector3 positionB, Quaternion rotationB, out Vector3 direction, out float distance) => throw new NotImplementedException();

    /// <summary>Moves the world on by one step and tells the touched.</summary>
    internal static void Step(float seconds) { }

    /// <summary>Sets moving objects between the last two steps, for drawing.</summary>
    internal static void Interpolate(float fraction) { }

    /// <summary>Sets them back to where the last step left them.</summary>
    internal static void EndInterpolation() { }
}
