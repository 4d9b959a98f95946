namespace CornerOffice.Character;

/// <summary>
/// Lets a character pass through the furniture that it has just left, until the two no longer touch. If the furniture became solid
/// earlier, it would throw the character across the room.
/// </summary>
public sealed class GetClearOfFurniture : Behaviour
{
    private const float SecondsBetweenChecks = 0.1f;

    private readonly List<Collider> _furniture = [];
    private Collider[] _body = [];
    private Rigidbody _torso = null!;
    private float _untilCheck = SecondsBetweenChecks;

    protected override void OnPhysicsStep()
    {
        _untilCheck -= Time.Delta;
        if (_untilCheck > 0) return;
        _untilCheck = SecondsBetweenChecks;
        if (IsOnWayToLane || _furniture.Exists(IsTouched)) return;
        IgnoreColliderGroups.IgnoreColliders(_body, _furniture, ignore: false);
        Destroy(this);
    }

    /// <summary>Whether the character is still being pulled to the lane. It may have been knocked behind the furniture meanwhile.</summary>
    private bool IsOnWayToLane => _torso.TryGetComponent<LerpToZPosition>(out _);

    public static void Begin(CharacterMovement character, Collider[] body, IEnumerable<Collider> furniture)
    {
        var clearance = character.GameObject.AddComponent<GetClearOfFurniture>();
        (clearance._body, clearance._torso) = (body, character.Torso);
        clearance._furniture.AddRange(furniture);
        IgnoreColliderGroups.IgnoreColliders(body, clearance._furniture, ignore: true);
    }

    /// <summary>
    /// Leaves it to the caller whether a character passes through some furniture, because the character uses that furniture again.
    /// </summary>
    public static void Forget(CharacterMovement character, Collider[] furniture)
    {
        foreach (var clearance in character.GetComponents<GetClearOfFurniture>())
            clearance._furniture.RemoveAll(collider => Array.IndexOf(furniture, collider) >= 0);
    }

    private bool IsTouched(Collider furniture)
    {
        if (furniture == null || furniture.IsTrigger || !furniture.IsActiveAndEnabled) return false;
        foreach (var part in _body)
            if (part != null && !part.IsTrigger && part.IsActiveAndEnabled && Touches(part, furniture)) return true;
        return false;
    }

    private static bool Touches(Collider a, Collider b) => Physics.ComputePenetration(
        a, a.Transform.Position, a.Transform.Rotation, b, b.Transform.Position, b.Transform.Rotation, out _, out _);
}
