/*
 * Enters the facility once, fixes the camera high above it, and then builds level after level in
 * the same scene, each from its asset. The waves are held after each build, before any time runs.
 */
namespace CornerOffice.Looks;

/// <summary>Shows each level of the facility in one picture.</summary>
internal sealed class AnnexRooms : Look
{
    public override (int width, int height) Size => (640, 360);
    public override int Columns => 3;

    protected override void Play()
    {
        AnnexRun.Begin(Run);
        Run(0.6f);
        LookFrom(new(0, 20, -17));
        foreach (var level in AnnexRun.Generator.RoroduzadRoomList.SelectMany(static room => room.PotentialLevelAssets))
        {
            LevelBuilderController.Instance.GenerateLevelFromAssetAtRuntime(level);
            AnnexRun.HoldWaves();
            Run(0.2f);
            Picture(level.Name);
        }
    }
}
