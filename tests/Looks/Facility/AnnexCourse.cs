namespace CornerOffice.Looks;

/// <summary>
/// Shows the facility during play: the rack to which the hero is shackled at the start, a door, ice, a turret, a fan, enemies who hold on
/// to a hero, and the shield that saves a hero from a hit.
/// </summary>
internal sealed class AnnexCourse : Look
{
    protected override void Play()
    {
        AnnexRun.Begin(Run);
        AnnexRun.MakeHeroSturdy();
        Run(0.7f);
        Picture("The rack");
        Hands.Tap(Key.J);
        Run(0.6f);
        Picture("Breaking out");
        AnnexRun.EndWaves();
        AnnexRun.Put(AnnexRun.Hero, 1.5f, 4);
        Run(4);
        Picture("The way on");

        AnnexRun.Enter(Run, "Icebreaker B");
        Run(1);
        Picture("Coming in");
        AnnexRun.Put(AnnexRun.Hero, 0.7f, 3.2f);
        Hold(Key.W, 0.2f);
        Hands.Tap(Key.J);
        Run(0.45f);
        Picture("Breaking the ice");

        AnnexRun.Enter(Run, "Active Listening A");
        AnnexRun.Put(AnnexRun.Hero, 0, 1);
        Run(5.2f);
        Picture("The turrets");

        AnnexRun.Enter(Run, "Blue Sky B");
        AnnexRun.HoldWaves();
        Run(0.8f);
        AnnexRun.Put(AnnexRun.Hero, -3.4f, 4.4f);
        AbilityRoom.SendDummy(0.5f, 1);
        AbilityRoom.SendDummy(-0.8f, 0);
        Run(2.2f);
        Picture("The fan's button");

        AnnexRun.Enter(Run, "Role Play A");
        AnnexRun.HoldWaves();
        Run(0.8f);
        AnnexRun.Put(AnnexRun.Hero, 0, 0);
        AbilityRoom.Send(2, 0, "keen-trainee");
        AbilityRoom.Send(-2, 0, "keen-trainee");
        AbilityRoom.Send(4, 2, "mystery-shopper");
        Run(2.4f);
        Picture("Keen trainees, and a shopper");
        AbilityRoom.Give("Plausible Denial");
        PassiveManager.Current.SetCanIgnoreHit(AnnexRun.Hero, canIgnore: true);
        AnnexRun.Staff.ForEach(static unit => AnnexRun.Hurt(unit, 100));
        Run(0.9f);
        Picture("The shield, and the experience that the staff leave");
    }
}
