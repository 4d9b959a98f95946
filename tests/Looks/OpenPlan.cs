/*
 * Starts from the persistent scene, taps South on a new pad and then Space, and takes pictures
 * before and after D is held for half a second.
 */
namespace CornerOffice.Looks;

internal sealed class OpenPlan : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(1);
        Hands.Tap(Hands.Attach(), GamepadControl.South);
        Run(0.1f);
        Hands.Tap(Key.Space);
        Run(2.5f);
        Picture("a");
        Run(1);
        Picture("b");
        Hold(Key.D, 0.5f);
        Picture("c");
        Run(1);
        Picture("c");
    }
}
