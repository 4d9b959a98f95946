using CornerOffice.Engine.Tests;

namespace CornerOffice.Bench;

/// <summary>
/// The memory that the game's objects, content and sounds take. Memory of the system and of the graphics driver is not counted.
/// </summary>
internal sealed class TowerMemory : Benchmark
{
    private const int FloorIndex = 4;

    public override string Name => "Memory on the tower's fifth floor, MB";
    public override double Limit => 100;

    public override double Measure()
    {
        using var content = TestContent.OfTheGameAlone();
        var before = CountMegabytes();
        using var stage = new Stage();
        // Sounds are loaded only if something listens.
        Audio.Heard = static _ => { };
        BusyTower.Enter(stage, FloorIndex);
        return CountMegabytes() - before;
    }

    private static double CountMegabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
}
