namespace CornerOffice.Tower;

/// <summary>A body on the Default layer that characters can hang from and swing on.</summary>
public sealed class HangableObject : Behaviour
{
    /// <summary>The collider that hands stick to. If it is not set, the object's own collider is used.</summary>
    [Authored] private Collider? _collider;

    public Collider Collider => _collider == null ? RequireComponent<Collider>() : _collider;
}
