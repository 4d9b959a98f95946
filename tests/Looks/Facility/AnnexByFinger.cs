namespace CornerOffice.Looks;

/// <summary>Shows the touch controls in the Annex, where nobody can jump, and the shadow of a flip chart that falls on the hero.</summary>
internal sealed class AnnexByFinger : Look
{
    public override int Columns => 2;

    protected override void Play()
    {
        AnnexRun.Begin(Run);
        AnnexRun.MakeHeroSturdy();
        AnnexRun.HoldWaves();
        new Thumbs(Stage).WakeControls();
        Run(1);
        EngineObject.Instantiate(Assets.Find<ProjectlieMeteor>("falling-flip-chart")!).Setup(AnnexRun.Hero);
        for (var i = 1; i <= 4; i++)
        {
            Run(0.65f);
            Picture($"{i * 0.65f:0.00} s");
        }
    }
}
