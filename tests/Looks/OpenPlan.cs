namespace CornerOffice.Looks;

internal sealed class OpenPlan : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent"); Run(20);
        foreach (var canvas in Scenes.FindAll<Canvas>()) canvas.Enabled = false;
        Look(-5.5f, 3, -12.5f, "a");
        Look(5.5f, 3, -12.5f, "b");
        Look(-9, 6, -12.5f, "c");
        Look(13, 5, -20f, "d");
    }
    private void Look(float x, float y, float z, string name)
    {
        Camera.Main!.Transform.Position = new(x, y, z);
        Camera.Main!.Transform.Rotation = Quaternion.Identity;
        Run(0.1f);
        Picture(name);
    }
}
