namespace CornerOffice.Bench;

/// <summary>A new fighter must not be felt.</summary>
internal sealed class Copy : Benchmark
{
    public override string Name => "Copying a fighter, ms";
    public override double Limit => 1;

    public override double Measure()
    {
        using var stage = new Stage();
        Scenes.Load("first-floor");
        var fighter = Assets.Find<GameObject>("hero")!;
        for (var i = 0; i < 100; i++) EngineObject.DestroyImmediate(EngineObject.Instantiate(fighter));
        return Median(() =>
        {
            GameObject? copy = null;
            var milliseconds = Milliseconds(() => copy = EngineObject.Instantiate(fighter));
            EngineObject.DestroyImmediate(copy!);
            return milliseconds;
        });
    }
}
