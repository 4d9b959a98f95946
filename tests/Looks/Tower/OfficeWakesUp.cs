/*
 * Plays one encounter in the open-plan office from start to end, with the waits tuned to the
 * staff's reactions. The hero is moved among them and left alone until he is struck, then he
 * strikes back once. Panic and flight are not waited for but forced on all enemies. Shoot takes
 * every picture, with the camera centered on the hero.
 */
namespace CornerOffice.Looks;

/// <summary>Shows the staff at work when a hero comes in. They notice the hero, get up, attack, are hit, and run away in the end.</summary>
internal sealed class OfficeWakesUp : Look
{
    public override (int width, int height) Size => (640, 360);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Run(0.1f);
        UnitManager.Instance.GetLeadingHero()!.Movement.CharacterPhysics.TeleportPosition(new(2, 0, 0), true);
        Run(0.9f);
        Shoot("At work");
        Run(0.42f);
        Shoot("Somebody is here");
        Run(0.1f);
        Shoot("Up");
        Run(0.25f);
        Shoot("Turning round");
        Run(0.2f);
        Shoot("At him");
        Run(0.6f);
        Shoot("Struck");
        // A stun has no fixed length here, so wait in steps until it is over. Otherwise the key
        // could be tapped while the hero is still stunned.
        do Run(0.3f);
        while (UnitManager.Instance.GetLeadingHero()!.Movement.IsStunned);
        Hands.Tap(Key.J);
        Run(0.2f);
        Shoot("Strikes back");
        Run(1.2f);
        Shoot("One after the other");
        foreach (var unit in UnitManager.Instance.GetAllEnemies(false)) unit.Movement.StartPanicking(true, 1);
        Run(0.3f);
        Shoot("Panic");
        foreach (var unit in UnitManager.Instance.GetAllEnemies(false)) unit.AI!.TransitionToFleeingState(3);
        Run(1.05f);
        Shoot("Running away");
        Run(0.2f);
        Shoot("Still running away");
    }

    private void Shoot(string caption)
    {
        // The hero moves during the fight, so the camera is placed anew for each picture.
        LookFrom(new(UnitManager.Instance.GetLeadingHero()!.X, 1.5f, -7));
        Picture(caption);
    }
}
