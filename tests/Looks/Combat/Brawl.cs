/*
 * Plays 15 rounds of 0.16 seconds with a picture after each. In every round, Fight looks for the
 * nearest enemy again and turns its position into held keys, so the hero changes his target as
 * enemies move or fall.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a hero who always attacks the nearest of several enemies.</summary>
internal sealed class Brawl : Look
{
    private const float Moment = 0.16f;

    private Unit _hero = null!;

    protected override void Play()
    {
        EnterOffice();
        _hero = PlayerManager.Main!.VontelHero!.Unit;
        foreach (var (staff, x) in new[] { ("clerk", 2.2f), ("clerk", -2.6f), ("clerk", 4f) }) Send(staff, _hero.Position.X + x);
        for (var i = 0; i < 15; i++)
        {
            Fight(i % 3 == 0);
            Picture($"{i * Moment:0.00}  {_hero.Movement.CurrentMovementState?.prefab?.Name}  {_hero.Health.CurrentHealth}");
        }
    }

    private void Fight(bool strikes)
    {
        var enemy = UnitManager.Instance.FindNearestEnemyUnit(_hero, 0, 20, 2, false);
        var way = enemy == null ? 0 : enemy.Position.X - _hero.Position.X;
        Hands.Release(Key.A);
        Hands.Release(Key.D);
        // He walks if the enemy is more than 1 away, or to turn round: with way = -0.5 and the
        // hero facing right, A is held. Without an enemy, way is 0 and he stays.
        if (enemy != null && (MathF.Abs(way) > 1 || MathF.Sign(way) != _hero.Movement.FacingDirection)) Hands.Hold(way < 0 ? Key.A : Key.D);
        if (strikes && MathF.Abs(way) < 1.4f) Hands.Hold(Key.J);
        Run(Moment);
        Hands.Release(Key.J);
    }

    private static void Send(string staff, float x) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(staff)!, new(x, 0, 0), Quaternion.Euler(0, 90, 0));
}
