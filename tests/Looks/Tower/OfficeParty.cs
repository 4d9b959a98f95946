using CornerOffice.Presentation;
using CornerOffice.Units;

namespace CornerOffice.Looks;

/// <summary>Four heroes go at whoever is nearest. The picture in the README is one of these.</summary>
internal sealed class OfficeParty : Look
{
    private const float Reach = 1.2f;
    private const int BetweenBlows = 16;

    private Gamepad _third = null!, _fourth = null!;
    private int _frame;

    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        (_third, _fourth) = (Hands.Attach(), Hands.Attach(GamepadStyle.PlayStation5));
        EnterOffice(null, _third, _fourth);
        foreach (var hint in Scenes.FindAll<AppearAfterTime>()) EngineObject.Destroy(hint.GameObject);
        for (var picture = 0; picture < 15; picture++)
        {
            for (var i = 0; i < 12; i++) Fight();
            Picture($"{UnitManager.Instance.NoOfEnemies} against {PlayerManager.PlayersAliveCount()}");
        }
    }

    private void Fight()
    {
        _frame++;
        for (var player = 0; player < PlayerManager.PlayerCount; player++)
            if (PlayerManager.AllPlayers[player] is { HasLivingHero: true, VontelHero: { } hero }) Fence(player, hero.Unit);
        Run(1 / 60f);
    }

    private void Fence(int player, Unit hero)
    {
        if (UnitManager.Instance.FindNearestEnemyUnit(hero, 0, hero.Floor) is not { } enemy) return;
        var way = enemy.X - hero.X;
        var isThere = MathF.Abs(way) < Reach && way > 0 == hero.Movement.FacingDirection > 0;
        Steer(player, isThere ? 0 : MathF.Sign(way));
        if (isThere && (_frame + player * 4) % BetweenBlows == 0) Hit(player);
    }

    private void Steer(int player, int way)
    {
        if (player > 1)
        {
            Hands.PushLeftStick(player == 2 ? _third : _fourth, Vector2.Right * way);
            return;
        }
        var (left, right) = player == 0 ? (Key.A, Key.D) : (Key.Left, Key.Right);
        Hands.Release(left);
        Hands.Release(right);
        if (way != 0) Hands.Hold(way < 0 ? left : right);
    }

    private void Hit(int player)
    {
        if (player > 1) Hands.Tap(player == 2 ? _third : _fourth, GamepadControl.West);
        else Hands.Tap(player == 0 ? Key.F : Key.Period);
    }
}
