namespace CornerOffice.Combat;

/// <summary>
/// Detects when one part of a falling character lands on the ground or on somebody, and tells the <see cref="FallingDamageCalculator"/>.
/// </summary>
public sealed class FallingDamageTrigger : Behaviour
{
    private FallingDamageCalculator _damageCalculator = null!;
    private CharacterMovement _character = null!;
    private Rigidbody _rigidbody = null!;

    public static FallingDamageTrigger AddNewDamageTrigger(GameObject to, FallingDamageCalculator calculator, CharacterMovement character)
    {
        var trigger = to.AddComponent<FallingDamageTrigger>();
        (trigger._damageCalculator, trigger._character) = (calculator, character);
        return trigger;
    }

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnContactBegin(Contact contact)
    {
        var other = contact.Other.GetComponentInParent<CharacterMovement>();
        if (other == null ? IsFirm(contact.Other) : CanBreakFall(other)) _damageCalculator.ReceiveCollision(_rigidbody, contact, other);
    }

    private static bool IsFirm(Collider collider) => collider.GameObject.Layer is LayerNumbers.Ground or LayerNumbers.Default;

    /// <summary>
    /// Returns whether a landing on a character counts. It doesn't if that character is a hero, or the falling character itself.
    /// </summary>
    private bool CanBreakFall(CharacterMovement other) => other != _character && !other.IsHero;
}
