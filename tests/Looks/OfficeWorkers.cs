/*
 * Places five kinds of staff in a row on the first floor, in front of a fixed camera and without
 * the canvas, and takes one picture.
 */
using CornerOffice.Flow;

namespace CornerOffice.Looks;

/// <summary>The staff, side by side.</summary>
internal sealed class OfficeWorkers : Look
{
    public override (int width, int height) Size => (1600, 900);

    protected override void Play()
    {
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        Scenes.Load("first-floor");
        Scenes.FindFirst<Canvas>()!.Enabled = false;
        var camera = Camera.Main!;
        // Switched off first, or it could move the camera away from the position set next.
        camera.RequireComponent<Presentation.FollowAlong>().Enabled = false;
        camera.Transform.Position = new(0, 1.5f, -7);
        string[] staff = ["intern", "office-worker", "accountant", "analyst", "manager"];
        // Five workers at steps of 1.3 run from -2.6 to 2.6, centred on the camera. A longer list
        // needs another start.
        for (var i = 0; i < staff.Length; i++)
            EngineObject.Instantiate(Assets.Find<GameObject>(staff[i])!, new(-2.6f + i * 1.3f, 0, 0), Quaternion.Euler(0, 90, 0));
        Run(1);
        Picture("Staff");
    }
}
