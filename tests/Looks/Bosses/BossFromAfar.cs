namespace CornerOffice.Looks;

/// <summary>
/// Shows how the camera frames a boss and a lone hero: at the greeting, during an attack from the other end of the floor, when the boss
/// has got past the hero, and when the boss is dead.
/// </summary>
internal sealed class BossFromAfar : Look
{
    private static readonly (string boss, string attack)[] _fights =
        [("caretaker", "Spring Clean"), ("head-of-lunch", "Lunch Rush"), ("acting-chief", "Right Of Way"), ("the-plant", "Take Root")];

    public override (int width, int height) Size => (640, 360);
    public override int Takes => _fights.Length;
    public override int Columns => _fights.Length;

    protected override void Play()
    {
        var boss = TowerRun.BeginAtBoss(Run, _fights[Take].boss);
        var hero = TowerRun.Hero();
        var ground = hero.Floor * FloorHolder.StoreyHeight;
        Run(1);
        Picture("at the greeting");
        Stage.RunUntil(() => boss.AI!.TargetUnit != null, 8);
        hero.Health.SetInvulnerable(60);
        TowerRun.Put(hero, new(6, ground));
        TowerRun.Put(boss.Movement, new(-12, ground + 0.4f));
        Run(1);
        boss.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(_fights[Take].attack)!, forceInterrupt: true);
        Run(0.7f);
        Picture("from the other end of the floor");
        Run(1.7f);
        Picture("on the way");
        TowerRun.Put(boss.Movement, new(12, ground + 0.4f));
        Run(0.7f);
        Picture("behind the hero");
        TowerRun.Fell(boss);
        Run(2.5f);
        Picture("when he has fallen");
    }
}
