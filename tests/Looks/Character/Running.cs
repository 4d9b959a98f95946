namespace CornerOffice.Looks;

/// <summary>
/// Shows a hero who runs, turns and ducks. <c>Place</c> takes an x position, and <c>Row</c> the seconds between its pictures.
/// </summary>
internal sealed class Running : Steered
{
    protected override void Steer()
    {
        Place(-8);
        Row("Stands", 0.3f);
        Row("Starts to run", 0.05f, () => Puppet.Way = 1);
        Row("Runs", 0.03f);
        Row("Stops", 0.05f, () => Puppet.Way = 0);
        Place(-10, way: 1);
        Row("Turns", 0.04f, () => Puppet.Way = -1);
        Place(0);
        Row("Ducks", 0.04f, () => Puppet.Down = true);
        Row("Stands up", 0.04f, () => Puppet.Down = false);
    }
}
