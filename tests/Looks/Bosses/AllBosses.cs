/*
 * Stands the bosses of TowerRun.Bosses on a bare floor in rows of seven and takes one picture of
 * each row, captioned with its template names. Each row is destroyed before the next is spawned,
 * because they all use the same places.
 */
namespace CornerOffice.Looks;

/// <summary>Every boss, side by side, in the order of the tower.</summary>
internal sealed class AllBosses : Look
{
    private const float Spacing = 2.1f;

    public override (int width, int height) Size => (1900, 620);
    public override int Columns => 1;

    protected override void Play()
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SetUpStudio().FieldOfView = 18;
        Figures.LayFloor();
        new GameObject("Managers").AddComponent<UnitManager>();
        foreach (var row in TowerRun.Bosses.Keys.Chunk(7))
        {
            // Seven places run from x -6.3 to 6.3; a shorter last row fills from the left.
            var bosses = row.Select((template, i) => Figures.Spawn((i - 3) * Spacing, 0, template)).ToList();
            foreach (var boss in bosses) boss.RequireComponent<EnemyAI>().Enabled = false;
            LookFrom(new(0, 5.6f, -16.5f));
            Camera.Main!.Transform.LookAt(Vector3.Up * 2.1f);
            Run(0.8f);
            Picture(string.Join(", ", row));
            bosses.ForEach(EngineObject.DestroyImmediate);
        }
    }
}
