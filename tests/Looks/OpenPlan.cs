namespace CornerOffice.Looks;

internal sealed class OpenPlan : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("open-plan");
        Run(0.5f);
        Picture("Middle");
        Camera.Main!.Transform.Position = new(-9, 4, -15.5f);
        Run(0.1f);
        Picture("Left");
        Camera.Main!.Transform.Position = new(9, 4, -15.5f);
        Run(0.1f);
        Picture("Right");
        Camera.Main!.Transform.Position = new(-3, 2.2f, -11f);
        Run(0.1f);
        Picture("Near");
    }
}
