namespace CornerOffice.Looks;

/// <summary>Four heroes land their moves at once, from close by. The README's picture is the last of these.</summary>
internal sealed class Cover : Look
{
    private const int Moments = 7;
    private const float MomentSeconds = 0.05f;
    private const float HeroHealth = 10;
    private const float Reach = 1.15f;

    /// <summary>For each player: the place, the way to the opponent, which move is played, and at which moment.</summary>
    private static readonly (float x, int way, string opponent, int move, int moment)[] _duels =
        [(1, 1, "clerk", 2, 1), (-4.4f, -1, "manager", 1, 0), (-1, -1, "analyst", 3, 1), (4.3f, 1, "accountant", 1, 1)];

    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        var floor = FloorTour.Begin(Run, "open-plan-ideas", players: _duels.Length);
        TowerRun.Empty(floor);
        ColorsController.Instance.StartTransition(floor, floor.FloorInfo!.ColorProfile!, speed: 5);
        Scenes.FindObject("Version")!.SetActive(false);
        Scenes.FindObject("Hint")?.SetActive(false);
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
        hero.Health.SetMaxHealth(HeroHealth);
        hero.Health.ReceiveHealing(HeroHealth, showDamageNumber: false);
    }

    private static void Hire(string template, Vector3 place, int facing) =>
        EngineObject.Instantiate(Assets.Find<Unit>(template)!, place, Quaternion.Euler(0, 90 * facing, 0)).Movement
            .ForceFacingDirection(facing);
}
