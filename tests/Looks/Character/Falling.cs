/*
 * Steers heroes off ledges, onto an edge and into a tumble; rows without an action of their own
 * carry on from the row before.
 */
namespace CornerOffice.Looks;

internal sealed class Falling : Steered
{
    protected override void Steer()
    {
        Place(7, way: 1, seconds: 0.3f);
        Row("Over the edge", 0.05f);
        Puppet.Way = 0;
        Row("and down", 0.08f);
        Place(-10, y: 5, way: 1, seconds: 0.6f);
        Row("From high up, on the run", 0.05f);
        Row("and on", 0.05f);
        Place(9.05f, seconds: 0.1f);
        Row("Stands on the edge", 0.08f);
        Place(-6);
        Row("Falls over", 0.08f, Hero.TumbleFromStanding);
        Row("and gets up", 0.08f);
    }
}
