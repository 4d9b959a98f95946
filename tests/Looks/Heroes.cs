/*
 * Lines up four heroes in the first-floor scene and drives them through Puppet, which takes the
 * place of a player's input. The level manager, the canvas and the camera's own following are put
 * out of action first, so Play has to place the camera itself. Setting Way on the puppets makes
 * them run or stop.
 */
using CornerOffice.Character;
using CornerOffice.Flow;
using CornerOffice.Tests;

namespace CornerOffice.Looks;

/// <summary>Four players side by side, as they stand, run and are hit.</summary>
internal sealed class Heroes : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("first-floor");

        // Without it nobody is given a hero of his own.
        EngineObject.DestroyImmediate(Scenes.FindFirst<LevelManager>()!.GameObject);
        Scenes.FindFirst<Canvas>()!.Enabled = false;
        var camera = Camera.Main!;
        camera.RequireComponent<Presentation.FollowAlong>().Enabled = false;
        camera.Transform.Position = new(0, 1.7f, -8);
        // ToArray spawns the four once; without it each loop over the heroes would spawn four
        // more.
        var heroes = Enumerable.Range(0, 4).Select(Spawn).ToArray();
        Run(1);
        Picture("Four players");

        foreach (var hero in heroes) hero.Way = 1;
        Run(0.2f);
        // Nothing else moves the camera now, so it is brought along by hand, a little to the right
        // of the second hero.
        camera.Transform.Position = new(heroes[1].Transform.Find("Torso")!.Position.X + 1, 1.7f, -8);
        Picture("run");
        foreach (var hero in heroes) hero.Way = 0;
        Run(0.1f);
        camera.Transform.Position = new(heroes[1].Transform.Find("Torso")!.Position.X + 1, 1.7f, -8);
        Picture("stop");
        heroes[1].RequireComponent<CharacterColors>().Flash();
        Run(0.05f);
        Picture("and one is hit");
    }

    private static Puppet Spawn(int player)
    {
        var template = Assets.Find<GameObject>("hero")!;
        // Players 0 to 3 stand at -2.1, -0.7, 0.7 and 2.1, evenly about the middle.
        var hero = EngineObject.Instantiate(template, new(player * 1.4f - 2.1f, 0, 0), Quaternion.Euler(0, 90, 0));
        hero.RequireComponent<CharacterColors>().SetColorConfig(GameSettings.Colors.GetPlayerColors(player));
        var puppet = hero.AddComponent<Puppet>();
        hero.RequireComponent<CharacterMovement>().InitialiseWithInput(puppet);
        return puppet;
    }
}
