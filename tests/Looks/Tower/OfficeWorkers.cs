/*
 * Lines up one of each kind of staff in the first-floor scene, after clearing away its canvas and
 * chairs, and takes a single picture with their contrasts.
 */
namespace CornerOffice.Looks;

/// <summary>The staff, side by side.</summary>
internal sealed class OfficeWorkers : Look
{
    private static readonly string[] _staff = ["intern", "clerk", "accountant", "analyst", "manager", "receptionist"];

    public override (int width, int height) Size => (1400, 640);

    protected override void Play()
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        Scenes.Load("first-floor");
        Scenes.FindFirst<Canvas>()!.Enabled = false;
        LookFrom(new(4.5f, 1.3f, -5.2f));
        foreach (var chair in Scenes.FindAll<Tower.OfficeChair>()) EngineObject.Destroy(chair.GameObject);
        // The six stand 1.1 apart, from x = 1.8 to 7.3, so their middle is 4.55, and the camera at
        // 4.5 faces it. Another worker would need the camera moved.
        for (var i = 0; i < _staff.Length; i++)
            EngineObject.Instantiate(Assets.Find<GameObject>(_staff[i])!, new(1.8f + i * 1.1f, 0, 0), Quaternion.Euler(0, 90, 0));
        Run(0.7f);
        PictureWithContrast("Staff");
    }
}
