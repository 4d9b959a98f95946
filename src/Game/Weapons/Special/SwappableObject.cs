namespace CornerOffice.Weapons;

/// <summary>
/// Marks a loose thing that could be swapped with a character. It has no effect, because the <see cref="SwapperWeapon"/> looks for a
/// <see cref="ScienceObject"/> instead.
/// </summary>
public sealed class SwappableObject : Behaviour
{
    public Rigidbody Rigidbody { get; private set; } = null!;

    protected override void OnBegin() => Rigidbody = RequireComponent<Rigidbody>();
}
