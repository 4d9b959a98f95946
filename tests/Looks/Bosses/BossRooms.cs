namespace CornerOffice.Looks;

/// <summary>Every boss's room as the game shows it, at the greeting and at half health.</summary>
internal sealed class BossRooms : Look
{
    /// <summary>The bosses whose rooms are shown. Three chiefs share the roof, so only one of them is listed.</summary>
    private static readonly string[] _bosses =
        [.. TowerRun.Bosses.Keys.Where(static boss => boss is not ("acting-chief" or "interim-chief"))];

    public override (int width, int height) Size => (720, 405);
    public override int Takes => _bosses.Length;
    public override int Columns => 4;

    protected override void Play()
    {
        var boss = TowerRun.BeginAtBoss(Run, _bosses[Take]);
        var floor = LevelGenerator.Instance.GetFloor(boss.Position.Y)!;
        TowerRun.Put(TowerRun.Hero(), new(-4, floor.Bottom));
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        Run(1.3f);
        Picture(floor.FloorInfo.Name);
        TowerRun.Hero().Health.SetInvulnerable(5);
        boss.Health.TakeDamage(new(null, 0.51f * boss.Health.MaxHealth, DamageType.OutOfBounds, null));
        Run(IsQuick ? 0.2f : 3);
        Picture("at half health");
    }
}
