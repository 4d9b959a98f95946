/*
 * Plays moves by name on a bare stage and prints the damage under each picture. Play sets up
 * camera, floor and player once, then Show runs for one move at a time with a new hero and new
 * enemies, and clears them away afterwards so that moves don't affect each other. The subclasses
 * supply the names, and some also change the moments, the enemies' places or whether the enemies
 * think.
 */
namespace CornerOffice.Looks;

/// <summary>Shows moves against three enemies, with a row of pictures for each move.</summary>
internal abstract class MoveStrips : Look
{
    public override (int width, int height) Size => (330, 170);
    /// <summary>
    /// One column for each moment keeps a move on a single row, so a subclass may change the number
    /// of moments freely.
    /// </summary>
    public override int Columns => Moments.Length;

    protected abstract string[] Moves { get; }

    /// <summary>The seconds after the start of a move at which pictures are taken.</summary>
    protected virtual float[] Moments => [0.1f, 0.22f, 0.36f, 0.52f, 0.75f, 1.2f];

    /// <summary>The x of each of the three enemies.</summary>
    protected virtual float[] Places => [1, 1.9f, -1.1f];

    /// <summary>
    /// Whether the enemies' AI runs during the move. When false, they stay passive targets.
    /// </summary>
    protected virtual bool CrowdThinks => false;

    /// <summary>Whether the attack button stays pressed, for moves that last as long as it is held.</summary>
    protected virtual bool HoldsAttack => false;

    /// <summary>Creates a floor, and points the camera at it, straight from the side.</summary>
    public static void SetUpStage(Camera camera, Vector3 center, float halfHeight)
    {
        (camera.Orthographic, camera.OrthographicSize) = (true, halfHeight);
        (camera.Clear, camera.Background) = (CameraClear.Color, new(0.16f, 0.13f, 0.22f));
        // The camera looks along z from -10, so x runs to the right and y upwards in the picture.
        camera.Transform.SetPositionAndRotation(center.WithZ(-10), Quaternion.Identity);
        new GameObject("Units").AddComponent<UnitManager>();
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        var floor = new GameObject("Floor") { Layer = LayerNumbers.Ground };
        // The floor is 1 high and centred at -0.5, which puts its surface at y = 0, where heroes
        // are created.
        floor.Transform.Position = Vector3.Down / 2;
        floor.AddComponent<BoxCollider>().Size = new(60, 1, 20);
        floor.AddComponent<Model>().Parts = [new() { box = new(60, 1, 4), color = new(0.3f, 0.26f, 0.34f) }];
    }

    protected override void Play()
    {
        // Shows y from -0.15 to 3.65. At 330 by 170 that is about 3.7 to either side of x = 1,
        // enough for the farthest enemy at 3.5.
        SetUpStage(SetUpStudio(), center: new(1, 1.75f), halfHeight: 1.9f);
        InvitePlayer();

        // A list in Only replaces the class's own moves, for looking at a few of them.
        foreach (var move in Only ?? Moves) Show(move);
    }

    /// <summary>
    /// Creates a player with a combo counter. Without the counter, the hero's blows would not throw enemies as far as in the game.
    /// </summary>
    private void InvitePlayer()
    {
        EngineObject.Instantiate(Assets.Find<GameObject>("players")!);
        Run(0.05f);
        var hud = new GameObject("HUD").AddComponent<Canvas>();
        // Hides the counter from the pictures while it goes on working.
        hud.GameObject.AddComponent<CanvasGroup>().Alpha = 0;
        EngineObject.Instantiate(Assets.Find<GameObject>("combo-counters")!, hud.Transform);
        PlayerManager.Main!.Abilities.InitialiseForOfficeArchetype(OfficeArchitype.TestingArchetype);
    }

    private void Show(string move)
    {
        PlayerManager.Main!.CreateVontelForCurrentLevel(Vector3.Zero, false, true);
        // Shots of the previous move could otherwise still hit the new crowd.
        foreach (var shot in Scenes.FindAll<ProjectileDamageDealer>()) EngineObject.Destroy(shot.GameObject);
        var hero = PlayerManager.Main.VontelHero!.Unit;
        var crowd = Array.ConvertAll(Places, x => SendWorker(x));
        Run(0.4f);
        hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(move)!, forceInterrupt: true);
        if (HoldsAttack) Hands.Hold(Key.J);
        // Set after the move has started, so it overrides whatever state the workers had while
        // they settled for 0.4 seconds.
        foreach (var unit in crowd) unit.AI!.Enabled = CrowdThinks;
        var start = Time.Now;
        foreach (var moment in Moments)
        {
            // Moments count from the start, not from the previous picture: after 0.1, the moment
            // 0.22 leaves about 0.12 to run. Overshoot therefore doesn't add up, but moments must
            // ascend.
            Run(start + moment - Time.Now);
            // Lists the health lost so far by each enemy in the order of Places, so "Barge: 2 0
            // 1.5" means that the second was not hit.
            Picture($"{move}: {string.Join(' ', crowd.Select(unit => $"{unit.Health.MaxHealth - unit.Health.CurrentHealth:0.#}"))}");
        }
        Hands.Release(Key.J);
        // The counter is found through the hero, so it is reset before the hero is destroyed.
        // Otherwise the combo would carry over into the next move.
        ComboCounterManager.CounterOf(hero.Hero)!.ResetComboCount();
        foreach (var unit in crowd.Append(hero)) EngineObject.Destroy(unit.GameObject);
        EnemyMovementTrigger.ClearAllTriggersInScene();
        Run(0.1f);
    }
}

internal sealed class CareerMoves : MoveStrips
{
    protected override string[] Moves => ["Leapfrog", "Barge", "Flex", "Shout", "Brag", "Float", "Huddle", "Notes", "Verdict", "Beam"];
}

internal sealed class CareerMutations : MoveStrips
{
    protected override string[] Moves => ["Leapfrog 2", "Dodge 2", "Flex 2", "Shout 2", "Brag 2", "Huddle 2", "Notes 2", "Verdict 2"];
}

internal sealed class BlowMutations : MoveStrips
{
    protected override string[] Moves =>
    [
        "Punch 2", "Swing 2", "Double Punch 2", "Uppercut 2", "Deadline 2", "Slap 2", "Head Butt 2", "Three Steps 2", "Bite 2",
        "Knee Kick 2", "Kick Up 2", "Bicycle Kick 2",
    ];
}

/// <summary>
/// Puts the whole crowd in front of the hero and lets it think, with later moments that follow its
/// reactions for 2.3 seconds.
/// </summary>
internal sealed class SocialMoves : MoveStrips
{
    protected override string[] Moves =>
        ["Gossip", "Gossip 2", "Party", "Party 2", "Point", "YoureFired", "YoureFired 2", "Choke", "Choke 2", "Shame", "Shame 2"];

    protected override float[] Moments => [0.12f, 0.35f, 0.7f, 1.1f, 1.6f, 2.3f];
    protected override float[] Places => [1.5f, 2.5f, 3.5f];
    protected override bool CrowdThinks => true;
}

/// <summary>
/// Keeps the default places, so one enemy stands behind the hero at -1.1 and shows whether a move
/// reaches backwards.
/// </summary>
internal sealed class AreaMoves : MoveStrips
{
    protected override string[] Moves => ["Fart", "Fart 2", "Arm Slam 2", "Barge 2", "Hand Clap 2", "Sugar", "Vanish", "Strawman"];
    protected override float[] Moments => [0.22f, 0.42f, 0.64f, 0.9f, 1.4f, 2.2f];
}
