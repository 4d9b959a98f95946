namespace CornerOffice.Engine.Tests;

public sealed class ContentTests : IDisposable
{
    private readonly Stage _stage = new();
    private TestContent? _content;

    public void Dispose()
    {
        _content?.Dispose();
        _stage.Dispose();
    }

    [Fact]
    public void HeirsMergeMapsReplaceValuesAndTakeAway()
    {
        Read(("data/blows.yaml", """
            Blow:
              Fist:     { force: [1.5, 0.5], damage: 2, spring: { damper: 3 }, sounds: [A, B] }
              Uppercut: { inherits: Fist, force: { y: 3 }, spring: { spring: 9 }, sounds: [C], damage: null }
              Own Way:  { force: { z: 7 } }
            """));
        var uppercut = Assets.Find<Blow>("Assets/Resources/Uppercut.asset")!;
        Assert.Equal(new(1.5f, 3, 0), uppercut.force);
        Assert.Equal((9f, 3f, 5), (uppercut.spring.spring, uppercut.spring.damper, uppercut.damage));
        Assert.Equal(["C"], uppercut.sounds);
        Assert.Equal(new(1, 0, 7), Assets.Find<Blow>("Own Way")!.force);
        Assert.Equal(["Fist", "Uppercut", "Own Way"], Assets.All<Blow>().Select(blow => blow.Name));
        Assert.Same(uppercut, Assets.All<Blow>()[1]);
        Assert.Equal("loaded, enabled", uppercut.told);
    }

    private void Read(params (string path, string text)[] files) => _content = new(files);
}

public struct TrialSpring
{
    public float spring, damper;
}

public class Blow : DataAsset
{
    public Vector3 force = new(1, 0, 0);
    public int damage = 5;
    public TrialSpring spring;
    public string[] sounds = [];
    [NotAuthored] public string told = "";

    protected override void OnLoad() => told = "loaded";
    protected override void OnEnable() => told += ", enabled";
}
