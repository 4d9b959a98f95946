/*
 * Drops a chief off the roof and follows the helicopter that carries the chief back, from its
 * arrival until it is gone and the chief is alive above roof level.
 */
namespace CornerOffice.Tests.Story;

public sealed class HelicopterTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void TheHelicopterBringsBackAChiefWhoFellOffTheRoof()
    {
        var chief = StoryRun.DropChiefOffRoof(_stage.Run);
        var roof = TowerRun.Hero().CurrentFloorHolder!.Bottom;

        _stage.WaitFor(() => BossHelicopter.Instance.IsShowing, 3);
        _stage.Run(1.2f);
        // The helicopter comes at x 6 or -6, on the side of the roof where the hero isn't.
        Assert.InRange(chief.Position.X * -MathF.Sign(TowerRun.Hero().Position.X), 5, 7);
        Assert.True(chief.Position.Y > roof + 3 && !chief.Movement.Enabled);

        // Movement is off while the chief hangs in the air, so its return marks the moment the
        // chief is let go.
        _stage.WaitFor(() => chief.Movement.Enabled && chief.Position.Y < roof + 2, 2);
        _stage.WaitFor(() => !BossHelicopter.Instance.IsShowing, 4);
        Assert.True(chief.Health.IsAlive && chief.Position.Y > roof);
    }
}
