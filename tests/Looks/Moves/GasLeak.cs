/*
 * Gives the hero two passives, clears the first floor, lines up gas clouds and managers to the
 * right, and then plays one move and pictures what follows.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a row of gas clouds in the tower, which the move <c>YoureFired 2</c> lights, and the staff who spread the fire.</summary>
internal sealed class GasLeak : Look
{
    protected override void Play()
    {
        TowerRun.Begin(Run);
        var hero = TowerRun.Hero();
        var player = PlayerManager.Main!;
        foreach (var passive in (string[])["Gas Leak", "Burnout"]) player.Abilities.AddPassive(Assets.Find<PassiveData>(passive)!, player);
        TowerRun.Empty(TowerRun.Floors[0]);
        Run(1);

        var start = hero.Position.WithY(TowerRun.Floors[0].Bottom);
        for (var i = 1; i <= 3; i++)
        {
            // Clouds stand 3.5, 7 and 10.5 to the right of the hero, with a manager 1.7 beyond
            // each.
            var place = start + Vector3.Right * (3.5f * i);
            EngineObject.Instantiate(Assets.Find<GameObject>("gas-cloud")!, place + Vector3.Up, Quaternion.Identity);
            var worker = EngineObject.Instantiate(Assets.Find<Unit>("manager")!, place + Vector3.Right * 1.7f, Quaternion.Euler(0, -90, 0));
            // Without its AI a manager doesn't walk out of the row before the fire comes.
            worker.AI!.Enabled = false;
        }
        Run(0.5f);
        Picture("three clouds");
        hero.PlayMovementState(Assets.Find<CharacterMovementState>("YoureFired 2"), forceInterrupt: true);
        // These waits add up: the pictures come 0.4, 0.6, 0.76, 1.36 and 2.06 seconds after the
        // start, while a caption names just its own wait.
        foreach (var seconds in (float[])[0.4f, 0.2f, 0.16f, 0.6f, 0.7f])
        {
            Run(seconds);
            Picture($"{seconds} s later");
        }
    }
}
