/*
 * Puts four heroes in the office, removes the staff, and moves the heroes by four kinds of input
 * at once. What is held for one picture is released before the next, and some time passes before
 * the heroes move again. The exception is the third's stick, which is still pushed when its pad is
 * detached.
 */
namespace CornerOffice.Looks;

/// <summary>Shows four heroes. Two of the players share the keyboard, and the others have a pad each.</summary>
internal sealed class FourPlayers : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        var third = Hands.Attach();
        var fourth = Hands.Attach(GamepadStyle.PlayStation5);
        // The null is the second player, who shares the keyboard; the first is there without being
        // asked for.
        EnterOffice(null, third, fourth);
        Run(1);
        SendEverybodyElseHome();
        Picture("Four heroes");

        Hands.Hold(Key.A);
        Hands.Hold(Key.Right);
        Hands.PushLeftStick(third, Vector2.Left);
        Hands.Hold(fourth, GamepadControl.DPadRight);
        Run(0.35f);
        Picture("To the left, to the right, to the left, to the right");
        Hands.Release(Key.A);
        Hands.Release(Key.Right);
        Hands.PushLeftStick(third, Vector2.Zero);
        Hands.Release(fourth, GamepadControl.DPadRight);
        Run(0.8f);

        Hands.Hold(Key.Space);
        Hands.Hold(third, GamepadControl.South);
        Run(0.25f);
        Picture("The first and the third jump");
        Hands.Release(Key.Space);
        Hands.Release(third, GamepadControl.South);
        Run(1);
        Hands.Hold(Key.Slash);
        Hands.Hold(fourth, GamepadControl.South);
        Run(0.25f);
        Picture("The second and the fourth jump");
        Hands.Release(Key.Slash);
        Hands.Release(fourth, GamepadControl.South);
        Run(1);

        Hands.PushLeftStick(third, Vector2.Right);
        Run(0.3f);
        Hands.Detach(third);
        Run(0.6f);
        Picture("The third's pad is pulled out in mid-run");
    }

    private static void SendEverybodyElseHome()
    {
        // The spawners go as well, or new workers could come in after the present ones are
        // destroyed.
        foreach (var spawner in Scenes.FindAll<EnemySpawner>()) EngineObject.Destroy(spawner.GameObject);
        foreach (var worker in Scenes.FindAll<EnemyAI>()) EngineObject.Destroy(worker.GameObject);
    }
}
