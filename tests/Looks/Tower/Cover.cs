namespace CornerOffice.Looks;

/// <summary>Shows four careers whose moves hit at the same time, from close by. One of the pictures can be used for the README.</summary>
internal sealed class Cover : Look
{
    private const int Moments = 8;
    private const float MomentSeconds = 0.05f;
    private const float Reach = 1.15f;

    /// <summary>
    /// The number of seconds to wait at the beginning of a run. By then, the HUD has hidden its first hint and its counter of beaten
    /// coworkers, which don't belong in the picture.
    /// </summary>
    private const float BriefingSeconds = 10;

    /// <summary>
    /// For each player: the career, the x, the direction of the opponent, the opponent, the index of the career's move, and the moment at
    /// which it begins.
    /// </summary>
    private static readonly (string career, float x, int way, string opponent, int move, int moment)[] _duels =
    [
        ("The Temp", 2.2f, 1, "clerk", 2, 1),
        ("Beef Cake", -4.2f, -1, "manager", 0, 0),
        ("Jogger", 0.2f, -1, "analyst", 0, 1),
        ("Handyman", 5.2f, 1, "accountant", 0, 0),
    ];

    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        TowerRun.Begin(Run, players: _duels.Length, _ => StartCareers());
        string[] floors = ["open-plan-steps", "open-plan-galleries", "waiting-room"];
        var floor = FloorTour.GoTo(Run, FloorTour.Plan(floors.Select(FloorTour.KindOf)) + 1);
        TowerRun.Empty(floor);
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        Scenes.FindObject("Version")!.SetActive(false);
        Run(BriefingSeconds);
        var pads = PlayerManager.AllPlayers.Select(GivePad).ToList();
        PlayEarlierMoves(pads);
        foreach (var (player, duel) in _duels.Index()) Place(TowerRun.Hero(player), new(duel.x, floor.Bottom), duel.way);
        Run(0.6f);
        foreach (var duel in _duels) Hire(duel.opponent, new(duel.x + duel.way * Reach, floor.Bottom), -duel.way);
        Run(0.2f);
        LookFrom(new(0, floor.Bottom + 2.8f, -15.3f));
        for (var moment = 0; moment < Moments; moment++)
        {
            foreach (var (pad, duel) in pads.Zip(_duels)) Hands.Hold(pad, GamepadControl.West, push: moment == duel.moment ? 1 : 0);
            Run(MomentSeconds);
            Picture($"{moment * MomentSeconds:0.00} s");
        }
    }

    private static void StartCareers()
    {
        foreach (var (player, duel) in PlayerManager.AllPlayers.Zip(_duels))
            player.Abilities.InitialiseForOfficeArchetype(ScriptableEnum.GetValue<OfficeArchitype>(duel.career));
    }

    private Gamepad GivePad(Player player)
    {
        var pad = Hands.Attach();
        player.Input.AssignDevice(pad);
        return pad;
    }

    private void PlayEarlierMoves(List<Gamepad> pads)
    {
        for (var move = 0; move < _duels.Max(static duel => duel.move); move++)
        {
            foreach (var (pad, duel) in pads.Zip(_duels))
                if (move < duel.move) Hands.Tap(pad, GamepadControl.West);
            Run(0.9f);
        }
    }

    private static void Place(CharacterMovement hero, Vector3 place, int facing)
    {
        TowerRun.Put(hero, place);
        hero.ForceFacingDirection(facing);
    }

    private static void Hire(string template, Vector3 place, int facing) =>
        EngineObject.Instantiate(Assets.Find<Unit>(template)!, place, Quaternion.Euler(0, 90 * facing, 0)).Movement
            .ForceFacingDirection(facing);
}
