namespace CornerOffice.Tower;

/// <summary>A body on the Default layer that characters can hang from and swing on.</summary>
public sealed class HangableObject : Behaviour
{
    /// <summary>What hands stick to. Without one, the object's own.</summary>
    [Authored] private Collider? _collider;

    public Collider Collider => _collider == null ? RequireComponent<Collider>() : _collider;
}
