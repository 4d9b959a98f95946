namespace CornerOffice.Looks;

/// <summary>Shows a chief who has fallen off the roof and comes back by helicopter.</summary>
internal sealed class HelicopterReturn : Look
{
    protected override void Play()
    {
        StoryRun.DropChiefOffRoof(Run);
        for (var i = 1; i <= 6; i++)
        {
            Run(0.55f);
            Picture($"{i * 0.55f:0.0} s");
        }
    }
}
