namespace CornerOffice.Looks;

/// <summary>
/// Shows a boss in its room: its greeting, and each attack from the announcement to the pause after it. The hero stands still and is hit.
/// </summary>
internal abstract class BossTells : Look
{
    private CharacterMovement _boss = null!;
    private float _floorY;

    public override (int width, int height) Size => (480, 270);
    public override int Columns => 4;

    protected abstract string Boss { get; }
    protected virtual float CameraDistance => 8;

    /// <summary>
    /// For each attack: its state, the x of the boss, how many units to the left of the boss the hero stands, and the seconds after the
    /// start at which pictures are taken. The boss faces left. A negative distance puts the hero behind the boss.
    /// </summary>
    protected abstract (string state, float x, float distance, float[] moments)[] Attacks { get; }

    protected override void Play()
    {
        _boss = TowerRun.BeginAtBoss(Run, Boss).Movement;
        _floorY = _boss.Floor * FloorHolder.StoreyHeight;
        Stage.RunUntil(() => _boss.TalkingHead!.IsTalking, 5);
        TowerRun.Put(TowerRun.Hero(), new(_boss.Position.X - 4, _floorY));
        Run(0.5f);
        Picture("as the game shows it");
        _boss.AI!.Enabled = false;
        _boss.AI.PauseInput(float.PositiveInfinity);
        LookAt(_boss.Position.X, distance: 9);
        Picture(Boss);
        Run(0.25f);
        Picture(Boss);
        Run(1.5f);
        Picture("and waits");
        foreach (var (state, x, distance, moments) in Attacks) Show(state, x, distance, moments);
    }

    private void Show(string state, float x, float distance, float[] moments)
    {
        var hero = TowerRun.Hero();
        TowerRun.Put(_boss, new(x, _floorY + 0.4f));
        TowerRun.Put(hero, new(x - distance, _floorY));
        _boss.ForceFacingDirection(-1);
        LookAt(x, CameraDistance);
        Run(1.2f);
        hero.Health.Reset();
        _boss.PlayMovementState(Assets.Find<CharacterMovementState>(state)!, forceInterrupt: true);
        var start = Time.Now;
        foreach (var moment in moments)
        {
            Run(start + moment - Time.Now);
            LookAt(_boss.Position.X - 1, CameraDistance);
            Picture($"{_boss.CurrentMovementState?.prefab!.Name}: {hero.Health.MaxHealth - hero.Health.CurrentHealth}");
        }
        Stage.RunUntil(() => _boss.IsIdle() && hero.IsIdle(), 4);
    }

    private void LookAt(float x, float distance) => LookFrom(new(x, _floorY + 0.2f * distance + 0.3f, -distance));
}

internal sealed class HeadOfLunch : BossTells
{
    protected override string Boss => "head-of-lunch";

    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Big Belly Bump", 4, 2.5f, [0.3f, 0.8f, 1.05f, 1.4f]),
        ("Lunch Rush", 8, 4, [0.45f, 1.15f, 1.8f, 3.3f]),
        ("Lunch Rush", -9, -2, [1.75f, 2.25f, 2.75f, 3.5f]),
        ("Sit-In", 4, 3, [0.5f, 1.1f, 1.4f, 2]),
        ("Lose Temper", 4, 2, [0.2f, 0.45f, 0.9f, 1.5f]),
    ];
}

internal sealed class ActingChief : BossTells
{
    protected override string Boss => "acting-chief";

    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Handshake", 4, 2.5f, [0.4f, 0.9f, 1.15f, 1.5f]),
        ("Big Dressing Down", 4, 2.2f, [0.3f, 0.9f, 1.2f, 1.55f]),
        ("Right Of Way", -9, -2, [0.45f, 1.4f, 2.2f, 3.2f]),
        ("Half-Time", 4, -1.5f, [0.8f, 1.6f]),
        ("Second Half", 4, -1.5f, [0.2f, 0.6f, 0.95f, 1.3f]),
        ("Walk Over", 4, 7, [0.3f, 0.6f, 1.4f, 2.2f]),
        ("Brush Off", 4, 4, [0.2f, 0.35f]),
        ("Shake Off", 4, 4, [0.18f, 0.34f]),
        ("Delegate", -6, 3, [0.22f, 0.36f, 1.1f, 3]),
    ];
}
