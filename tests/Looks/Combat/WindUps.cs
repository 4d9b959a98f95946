/*
 * Lines up a hero and eleven of the staff in a studio and starts nine blows in the same frame, so
 * that their timing can be compared in one picture. The blows are played directly as movement
 * states, without waiting for anyone to decide to attack.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows how the staff announce their blows, and how they strike. The last two figures don't strike: one has changed sides, and one is
/// dead.
/// </summary>
internal sealed class WindUps : Look
{
    /// <summary>
    /// The order is that of the figures from left to right, and Play pairs each worker with the
    /// blow at the same index.
    /// </summary>
    private static readonly (string kind, string blow)[] _blows =
    [
        ("clerk", "Flail"), ("analyst", "Slap Big"), ("intern", "Kick Shin"), ("accountant", "Belly Bump"),
        ("manager", "Dressing Down"), ("clerk", "Escalate"), ("visionary", "Head Count"), ("visionary", "Take Credit"),
        ("analyst", "Quick Word"),
    ];

    public override (int width, int height) Size => (1500, 380);
    public override int Columns => 1;

    protected override void Play()
    {
        var camera = SetUpStudio();
        camera.Transform.SetPositionAndRotation(new(0, 1.7f, -14), Quaternion.Identity);
        camera.FieldOfView = 17;
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        var floor = new GameObject("Floor") { Layer = LayerNumbers.Ground };
        // The box is 1 high, so its top lies at y = 0, where the figures are spawned.
        floor.Transform.Position = new(0, -0.5f, 0);
        floor.AddComponent<BoxCollider>().Size = new(30, 1, 6);

        Spawn("hero", -7.4f);
        var staff = _blows.Select((blow, i) => Spawn(blow.kind, i * 1.35f - 6.2f)).ToList();
        var turned = Spawn("clerk", 5.9f);
        var dead = Spawn("accountant", 7);
        Run(0.5f);
        // The 10 seconds outlast the look, which ends less than 4 seconds later.
        turned.AssignNewFaction(FactionType.Hero, duration: 10);
        dead.Health.TakeDamage(new(null, dead.Health.MaxHealth, DamageType.Melee, null));
        Run(0.05f);
        Picture("At rest; one changes sides");
        Run(3);
        foreach (var (worker, (_, blow)) in staff.Zip(_blows))
            worker.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(blow), forceInterrupt: true);
        // The pictures come 0.3, 0.63 and 0.83 seconds after the start of the blows.
        Run(0.3f);
        Picture("The tell");
        Run(0.33f);
        Picture("The last moment");
        Run(0.2f);
        Picture("The blow");
    }

    private static Unit Spawn(string template, float x) =>
        EngineObject.Instantiate(Assets.Find<Unit>(template)!, new(x, 0, 0), Quaternion.Euler(0, 90, 0));
}
