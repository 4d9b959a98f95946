namespace CornerOffice.Weapons;

/// <summary>Marks a loose thing that could be swapped with a character. The swapper itself looks for things of the laboratory.</summary>
public sealed class SwappableObject : Behaviour
{
    public Rigidbody Rigidbody { get; private set; } = null!;

    protected override void OnBegin() => Rigidbody = RequireComponent<Rigidbody>();
}
