namespace CornerOffice.Bench;

/// <summary>The time to copy a fighter. A new one must not cause a visible delay.</summary>
internal sealed class Copy : Benchmark
{
    /// <summary>Copies before the measurement. The first few hundred take twice as long, because the runtime is still optimising.</summary>
    private const int CopiesBeforeMeasuring = 1000;

    public override string Name => "Copying a fighter, ms";
    public override double Limit => 1;

    public override double Measure()
    {
        using var stage = new Stage();
        Scenes.Load("first-floor");
        var fighter = Assets.Find<GameObject>("hero")!;
        for (var i = 0; i < CopiesBeforeMeasuring; i++) EngineObject.DestroyImmediate(EngineObject.Instantiate(fighter));
        return Median(() =>
        {
            GameObject? copy = null;
            var milliseconds = Milliseconds(() => copy = EngineObject.Instantiate(fighter));
            EngineObject.DestroyImmediate(copy!);
            return milliseconds;
        });
    }
}
