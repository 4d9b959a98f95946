namespace CornerOffice.Tests.Enemies;

public sealed class EnemyBrainTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CharacterMovement _worker;
    private readonly CharacterMovement _hero;

    public EnemyBrainTests()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        _worker = Figures.Spawn(0, template: "clerk").RequireComponent<CharacterMovement>();
        _hero = Figures.Spawn(1.5f).RequireComponent<CharacterMovement>();
        _stage.Run(0.1f);
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void ItTakesItsAttacksInTurnByDistance()
    {
        var (close, ranged) = (Attacks("Jab", "Hook"), Attacks("Stapler", "Mug", "Ledger"));
        _worker.AI!.ChangeOverridenAttacks(close, ranged);
        _worker.AI.AssignEnemyTarget(_hero.Unit);
        Assert.Equal(["Jab", "Hook", "Jab"], Choose(3));
        _hero.CharacterPhysics.TeleportPosition(new(5, 0, 0), true);
        Assert.Equal(["Stapler", "Stapler", "Mug", "Ledger", "Stapler"], Choose(5));

        string[] Choose(int count) => Enumerable.Range(0, count).Select(_ => _worker.AI.GetOverriddenAttackState()!.Name).ToArray();
        static CharacterMovementState[] Attacks(params string[] names) =>
            names.Select(name => (CharacterMovementState)DataAsset.Create<PunchMovementState>(name)).ToArray();
    }

    [Fact]
    public void WhoeverIsStunnedDoesNotThink()
    {
        _worker.AI!.TransitionToRunningForwardState(0.5f);
        _worker.SetStunTime(2);
        _stage.Run(1);
        Assert.False(_worker.AI.IsIdle);
        Assert.True(_stage.RunUntil(() => _worker.AI.IsIdle || _worker.AI.IsAgressive, 3));
    }

    [Fact]
    public void APushOnTheWayOrAPlayerTakesOver()
    {
        var input = _worker.RequireComponent<EnemyInput>();
        _worker.AI!.SetJustHoldLeftTrue();
        _stage.Frame();
        Assert.True(input.HoldingLeft());

        input.ForcePlayerInputXZDirection(Vector3.Forward, 0.3f);
        _stage.Run(0.2f);
        Assert.Equal(Vector3.Forward, input.GetXZDirection());
        _stage.Run(0.2f);
        Assert.Equal(Vector3.Zero, input.GetXZDirection());

        var player = new GameObject("Player").AddComponent<PlayerInput>();
        input.SetPlayerInputOverride(player);
        Assert.False(input.HoldingLeft());
        input.DisablePlayerInputOverride();
        Assert.True(input.HoldingLeft());
    }
}
