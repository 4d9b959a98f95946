/*
 * Plays the open-plan level with a simple fighter. Steer runs 60 steps of a sixtieth of a second
 * per picture: it lets go of the arrow keys, finds the nearest enemy, and has Fence walk or hit.
 */
namespace CornerOffice.Looks;

/// <summary>The first fight as a player has it: somebody who runs at whoever is nearest, and hits.</summary>
internal sealed class Fight : Look
{
    private const float Reach = 1.3f;

    /// <summary>
    /// Counts the steps in reach of an enemy, not the hits: J is tapped on counts 0, 15, 30 and so
    /// on, so about four times a second at most.
    /// </summary>
    private int _blows;

    public override (int width, int height) Size => (1280, 720);

    private static Unit? Hero => PlayerManager.Main!.VontelHero is { } hero && hero != null ? hero.Unit : null;

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Run(1.5f);
        for (var picture = 0; picture < 12; picture++)
        {
            for (var moment = 0; moment < 60; moment++) Steer();
            Picture($"{Hero?.Health.CurrentHealth} left, {UnitManager.Instance.NoOfEnemies} against one");
        }
    }

    private void Steer()
    {
        Hands.Release(Key.Right);
        Hands.Release(Key.Left);
        if (Hero is { } hero && UnitManager.Instance.FindNearestEnemyUnit(hero, 0, hero.Floor) is { } enemy) Fence(hero, enemy.X - hero.X);
        Run(1 / 60f);
    }

    private void Fence(Unit hero, float way)
    {
        // An enemy at -1 is within reach, but a hero who faces right must first walk left to turn
        // round.
        var isBehind = way > 0 != hero.Movement.FacingDirection > 0;
        if (isBehind || MathF.Abs(way) > Reach) Hands.Hold(way > 0 ? Key.Right : Key.Left);
        else if (_blows++ % 15 == 0) Hands.Tap(Key.J);
    }
}
