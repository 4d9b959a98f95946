namespace CornerOffice.Weapons;

/// <summary>Marks a loose thing as one that could change places with somebody. The swapper itself looks for laboratory things.</summary>
public sealed class SwappableObject : Behaviour
{
    public Rigidbody Rigidbody { get; private set; } = null!;

    protected override void OnBegin() => Rigidbody = RequireComponent<Rigidbody>();
}
