/*
 * Lines up one hero per career and photographs them standing, running and kicking. The same heroes
 * serve all three pictures, and the camera is moved along to the middle one after they have run.
 */
namespace CornerOffice.Looks;

/// <summary>Shows careers whose heroes differ in build or clothes, side by side.</summary>
internal sealed class Builds : Look
{
    private static readonly string[] _careers = ["The Temp", "Jogger", "Beef Cake", "Ego Maniac", "Weeb", "Saitama", "PHD"];

    public override (int width, int height) Size => (1500, 540);
    public override int Columns => 1;

    protected override void Play()
    {
        SetUpStudio().Transform.SetPositionAndRotation(new(0, 1.2f, -5), Quaternion.Identity);
        Figures.LayFloor();
        // Select hands over each career's index as its place. ToList matters: without it, every
        // loop over the heroes would spawn them again.
        var heroes = _careers.Select(Spawn).ToList();
        Run(1.5f);
        Picture(string.Join(", ", _careers));
        foreach (var hero in heroes) hero.GameObject.Lead().Way = 1;
        Run(0.5f);
        Camera.Main!.Transform.SetX(heroes[3].Position.X);
        Picture("Running");
        foreach (var hero in heroes) hero.RequireComponent<Puppet>().Way = 0;
        Run(0.8f);
        foreach (var hero in heroes) hero.PlayMovementState(Assets.Find<CharacterMovementState>("Kick"), forceInterrupt: true);
        Run(0.2f);
        Camera.Main.Transform.SetX(heroes[3].Position.X);
        Picture("Kicking");
    }

    private static CharacterMovement Spawn(string career, int place)
    {
        // Place 3 is the middle of seven and lands at x = 0, the others 1.3 apart from -3.9 to
        // 3.9. Adding a career shifts the middle, here and in the camera's index.
        var hero = Figures.Spawn(1.3f * (place - 3)).RequireComponent<CharacterMovement>();
        var archetype = Assets.Find<OfficeArchitype>(career)!;
        hero.SetupArchitype(archetype);
        if (archetype.startingPassives.Exists(static passive => passive.bigHead)) hero.MakeHeadBig();
        return hero;
    }
}
