/*
 * Plays one promotion through on a tower floor in a fixed order: fill the bar, walk through the
 * door, pick a card, then gain double experience. Each picture depends on the state that the steps
 * before it left behind.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a promotion, from the kills that fill the experience bar to the new move in the move bar.</summary>
internal sealed class Promotion : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run);
        var lobby = TowerRun.Floors[2];
        TowerRun.SkipTo(lobby);
        Run(1);
        var door = lobby.RequireComponentInChildren<PromotionDoor>();
        TowerRun.Put(TowerRun.Hero(), door.GetPosition() + Vector3.Left * 4);
        var staff = TowerRun.StaffOn(lobby);
        // This amount and one kill leave the bar just short, so the door stays shut until the rest
        // of the staff fall.
        ExperienceUI.Instance.AddExperience(14);
        TowerRun.Fell(staff[0]);
        Run(1);
        Picture("The bar is nearly full; the door is shut");
        staff.Skip(1).ToList().ForEach(TowerRun.Fell);
        Run(2);
        Picture("The bar is full, and the door opens");
        // The hero goes to the end away from the door: to -13 if the door is right of the middle,
        // otherwise to 13.
        TowerRun.Put(TowerRun.Hero(), new(door.GetPosition().X > 0 ? -13 : 13, lobby.Bottom));
        Run(2);
        Picture("From the other end, an arrow points to it");
        TowerRun.Put(TowerRun.Hero(), door.GetPosition() + Vector3.Left * 4);
        Run(1);
        // From 4 units left of the door, holding D walks the hero into it, which opens the menu.
        Hands.Hold(Key.D);
        Stage.RunUntil(() => UpgradeMenuContoller.IsOpen, 4);
        Hands.Release(Key.D);
        Run(0.15f);
        Picture("The cards are dealt");
        Run(0.6f);
        new MenuHands(Stage, MenuDevice.Mouse).Click(Promotions.Cards[2].Button);
        Run(0.12f);
        Picture("Picked, with the mouse");
        Run(1);
        Picture("The move stands in the bar");
        // Doubling must be on before the experience is added, and its 5 s outlast the picture.
        ExperienceUI.Instance.DoubleXPUntil(Time.Now + 5);
        ExperienceUI.Instance.AddExperience(5);
        Run(0.6f);
        Picture("Double experience");
    }
}
