/*
 * Lets four heroes fight by themselves, through the same pads that players would use. Play sets
 * the scene and then calls Fight once per frame. Fight gives each living hero a turn in
 * AttackNearest, which steers towards an enemy or strikes, and then advances the game by a frame.
 * The frame counter is shared by all heroes and sets the rhythm of their blows.
 */
namespace CornerOffice.Looks;

/// <summary>Shows four heroes who attack the nearest enemies.</summary>
internal sealed class OfficeParty : Look
{
    private const int FloorIndex = 3;
    private const float Reach = 1.2f;
    private const int FramesBetweenBlows = 16;

    private static readonly (string kind, float x)[] _guests = [("manager", -7), ("intern", -5.5f), ("accountant", 2), ("analyst", 4)];

    private int _frame;

    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        TowerRun.Begin(Run, players: 4);
        for (var player = 0; player < 4; player++) Hands.Attach();
        var floor = TowerRun.Floors[FloorIndex];
        TowerRun.SkipTo(floor);
        foreach (var hero in PlayerManager.GetAllPlayerHeros())
            TowerRun.Put(hero.Movement, hero.Unit.Position.WithX(hero.Unit.X + 10) + Vector3.Down);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        EngineObject.Destroy(ExperienceUI.Instance);
        foreach (var (kind, x) in _guests)
            EngineObject.Instantiate(Assets.Find<Unit>(kind)!, new(x, floor.Bottom), Quaternion.Euler(0, 90, 0));
        Run(1.5f);
        foreach (var hint in Scenes.FindAll<AppearAfterTime>()) EngineObject.Destroy(hint.GameObject);
        for (var picture = 0; picture < 9; picture++)
        {
            // At 17 frames per picture and 16 per blow, each picture catches the blows one frame
            // later in their cycle: frame 17 is 1 past a blow of the first player, frame 34 is 2
            // past.
            for (var i = 0; i < 17; i++) Fight();
            Picture($"{UnitManager.Instance.NoOfEnemies} against {PlayerManager.PlayersAliveCount()}");
        }
    }

    private void Fight()
    {
        _frame++;
        for (var player = 0; player < PlayerManager.PlayerCount; player++)
            if (PlayerManager.AllPlayers[player] is { HasLivingHero: true, VontelHero: { } hero }) AttackNearest(player, hero.Unit);
        Run(1 / 60f);
    }

    private void AttackNearest(int player, Unit hero)
    {
        if (UnitManager.Instance.FindNearestEnemyUnit(hero, 0, hero.Floor) is not { } enemy) return;
        var way = enemy.X - hero.X;
        // Being close is not enough, the hero must also face the enemy. With the enemy 1 to the
        // right and the hero facing left, this is false, so the stick is pushed right and turns
        // him.
        var isThere = MathF.Abs(way) < Reach && way > 0 == hero.Movement.FacingDirection > 0;
        var pad = PlayerManager.AllPlayers[player].Input.AssignedDevice!;
        Hands.PushLeftStick(pad, Vector2.Right * (isThere ? 0 : MathF.Sign(way)));
        // The players strike 4 frames apart: player 0 in frames 16 and 32, player 1 in 12 and 28,
        // player 2 in 8 and 24, player 3 in 4 and 20.
        if (isThere && (_frame + player * 4) % FramesBetweenBlows == 0) Hands.Tap(pad, GamepadControl.West);
    }
}
