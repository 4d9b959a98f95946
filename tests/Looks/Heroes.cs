using CornerOffice.Character;
using CornerOffice.Flow;

namespace CornerOffice.Looks;

/// <summary>Four players side by side, as they stand, run and are hit.</summary>
internal sealed class Heroes : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        Scenes.Load("first-floor");
        Scenes.FindFirst<Canvas>()!.Enabled = false;
        EngineObject.Destroy(Scenes.FindFirst<HeroKeys>()!.GameObject);
        var camera = Camera.Main!;
        camera.RequireComponent<Presentation.FollowAlong>().Enabled = false;
        camera.Transform.Position = new(0, 1.7f, -8);
        var heroes = Enumerable.Range(0, 4).Select(Spawn).ToArray();
        Run(1);
        Picture("Four players");

        foreach (var hero in heroes) hero.Run(1);
        Run(0.2f);
        camera.Transform.Position = new(heroes[1].Transform.Find("Torso")!.Position.X + 1, 1.7f, -8);
        Picture("run");
        foreach (var hero in heroes) hero.Run(0);
        Run(0.1f);
        camera.Transform.Position = new(heroes[1].Transform.Find("Torso")!.Position.X + 1, 1.7f, -8);
        Picture("stop");
        heroes[1].RequireComponent<CharacterColors>().Flash();
        Run(0.05f);
        Picture("and one is hit");
    }

    private static CharacterMovement Spawn(int player)
    {
        var template = Assets.Find<GameObject>("hero")!;
        var hero = EngineObject.Instantiate(template, new(player * 1.4f - 2.1f, 0, 0), Quaternion.Euler(0, 90, 0));
        hero.RequireComponent<CharacterColors>().SetColorConfig(GameSettings.Colors.GetPlayerColors(player));
        return hero.RequireComponent<CharacterMovement>();
    }
}
