/*
 * Steers a hero through the obstacles of the climbing course. Place makes a new hero and Puppet
 * for each obstacle, so held buttons do not carry over; within one obstacle they stay held until
 * cleared.
 */
namespace CornerOffice.Looks;

internal sealed class Climbing : Steered
{
    protected override string Course => "climbing-course";

    protected override void Steer()
    {
        Place(-11.3f);
        Row("Up a ladder", 0.14f, () => Puppet.Up = true);
        Let(0.4f, () => Puppet.Up = false);
        Row("and down", 0.14f, () => Puppet.Down = true);

        Place(-6.5f, way: 1, seconds: 0.25f);
        Row("Vaults", 0.07f);

        Place(9, seconds: 0.4f);
        Let(0.2f, () => Puppet.Jump = true);
        Row("Catches a ledge", 0.08f, () => Puppet.Way = 1);
        Row("and pulls up", 0.08f, () => Puppet.Up = true);

        Place(4.4f, seconds: 0.4f);
        Let(0.8f, () => Puppet.Jump = Puppet.Up = true);
        Row("Swings", 0.1f, () => Puppet.Way = 1);

        Place(0.6f, seconds: 0.4f);
        Row("Sits down", 0.16f, () => Puppet.Use = true);
        // Use has to go false first, or setting it to true again would change nothing.
        Let(0.1f, () => Puppet.Use = false);
        Row("and gets up", 0.07f, () => Puppet.Use = true);
    }
}
