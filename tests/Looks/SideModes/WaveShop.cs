namespace CornerOffice.Looks;

/// <summary>The takeover's shop in both languages and all shapes of window.</summary>
internal sealed class WaveShop : ScreenLook
{
    protected override void Play()
    {
        StartGame("takeover");
        TowerRun.Hero().SitOnChair(Scenes.FindFirst<OfficeChairTrigger>()!.RequireComponent<OfficeChair>());
        Run(2);
        CheckedPicture("On the chair", HostileTakeoverWaveShop.Instance);
    }
}
