namespace CornerOffice.Looks;

/// <summary>
/// Shows the touch controls in a fight, then a video that the player watches to get a promotion, in English and in Chinese.
/// </summary>
internal sealed class Touching : Look
{
    public override int Takes => 2;
    public override int Columns => 2;

    protected override void Play()
    {
        TowerRun.Begin(Run, prepare: progress =>
        {
            Texts.Language = Texts.Languages[Take];
            progress.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        });
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        Run(0.5f);
        Picture("The first seconds");

        TowerRun.SkipTo(TowerRun.Floors.First(static floor => floor.FloorNumber >= 0 && floor.LowestElevator != null));
        thumbs.Steer(new(-Mathf.SideOf(TowerRun.Hero().Position.X), 0));
        Run(2.2f);
        thumbs.Tap(MobileButton.MyEnum.Primary);
        Picture("A fight");
        thumbs.LetStickGo();

        thumbs.Tap("Promotion");
        Run(2);
        Picture("A video");
        Run(PhoneActivity.NoticeSeconds - 1);
        Picture("Its reward");
    }
}
