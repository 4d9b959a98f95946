namespace CornerOffice.Looks;

/// <summary>Shows the body parts that a blade cuts off.</summary>
internal sealed class Slicing : Steered
{
    protected override void Steer()
    {
        // With these seeds, the blade happens to cut off the named parts.
        Cut("The head", 1);
        Cut("In two", 11);
        Cut("A leg", 6);
        Cut("An arm", 30);
    }

    private void Cut(string part, int seed)
    {
        Place(-6, template: "clerk");
        Engine.Random.InitState(seed);
        Row(part, 0.08f, Slice);
    }

    private void Slice() =>
        Hero.Health.TakeDamage(new(null, 100, DamageType.Slice, Hero.Head.Position, new(2, 1), null) { damagedRigidbody = Hero.Head });
}
