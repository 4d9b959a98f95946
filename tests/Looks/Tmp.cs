/*
 * Takes nine pictures of the workday scene from a fixed camera, and after each one writes a line
 * about every character to the console. The camera's place, the hero's x and the timing come from
 * environment variables, so another moment can be looked at without a rebuild.
 */
using CornerOffice.Character;
using CornerOffice.Flow;

namespace CornerOffice.Looks;

internal sealed class Tmp : Look
{
    public override (int width, int height) Size => (480, 300);

    /// <summary>
    /// An unset or unreadable variable gives the second argument.
    /// </summary>
    private static float Env(string name, float other) => float.TryParse(Environment.GetEnvironmentVariable(name), out var v) ? v : other;

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        SceneController.LoadScene("workday");
        Run(0.1f);
        var camera = Camera.Main!;
        camera.RequireComponent<Presentation.FollowAlong>().Enabled = false;
        camera.Transform.Position = new(Env("TMP_X", -6.5f), 1.7f, Env("TMP_Z", -5.5f));
        var hero = Scenes.FindAll<CharacterMovement>().First(m => m.IsHero);
        hero.CharacterPhysics.TeleportPosition(new(Env("TMP_HERO", 0), 0, 0), true);
        Run(Env("TMP_AT", 0.5f));
        // The step runs before each picture, so by default the first one comes 0.57 s after the
        // teleport.
        for (var i = 0; i < 9; i++)
        {
            Run(Env("TMP_STEP", 0.07f));
            Picture($"{Time.Now:0.0} ");
            foreach (var who in Scenes.FindAll<CharacterMovement>()) Console.WriteLine($"   {Time.Now:0.00} {who.Name,-12} chair {Scenes.FindAll<Tower.OfficeChair>().First(c => c.Name == "Chair 1").Transform.Position} {who.CurrentMovementState?.prefab?.Name,-16} {who.Torso.Position} face {who.FacingDirection} hp {who.Health.CurrentHealth}");
        }
    }
}
