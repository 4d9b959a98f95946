namespace CornerOffice.Abilities;

/// <summary>Marks a loose thing that a black hole may draw in.</summary>
public sealed class IsDebris : Behaviour
{
    [NotAuthored] public Rigidbody rBody = null!;

    protected override void OnCreate() => rBody = RequireComponentInParent<Rigidbody>();
}
