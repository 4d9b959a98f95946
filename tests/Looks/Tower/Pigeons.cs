namespace CornerOffice.Looks;

/// <summary>Shows how the pigeons on the tower's roof flee from a hero, and settle on the sign with the company's name.</summary>
internal sealed class Pigeons : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run);
        EngineObject.Destroy(TowerRun.SkipToBoss(Run, "acting-chief").GameObject);
        var roof = TowerRun.Floors[^1];
        Run(1);
        LookFrom(roof.Transform.Position + new Vector3(-4, 3.4f, -13));
        Picture("at rest");
        TowerRun.Put(TowerRun.Hero(), roof.Transform.Position.PlusX(-7));
        foreach (var seconds in (float[])[0.4f, 0.5f, 0.7f, 1, 3])
        {
            Run(seconds);
            Picture($"{seconds} s later");
        }
    }
}
