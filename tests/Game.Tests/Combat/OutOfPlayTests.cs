/*
 * Places a worker relative to the edges of the camera's view and checks whether it is removed or
 * comes back. LookAt has to run before the worker is spawned, because it creates the UnitManager
 * and the view whose MinY and MaxY give the starting height. The AI is switched off, so that the
 * worker's own moves do not disturb its flight.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>Staff who have fallen out of the building must not keep a floor from being cleared.</summary>
public sealed class OutOfPlayTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    /// <summary>
    /// A falling body must be both far below the edge and fast: at speed 20 it goes from -10 but
    /// not from -3, and at speed 2 it stays even at -10. A frozen one goes when it is just below
    /// the edge, as at -1.
    /// </summary>
    [Theory]
    [InlineData(-10, 20, false, true)]
    [InlineData(-3, 20, false, false)]
    [InlineData(-10, 2, false, false)]
    [InlineData(-1, 0, true, true)]
    [InlineData(2, 0, true, false)]
    public void EnemiesThatFallFarOrFreezeBelowTheScreenAreRemoved(float overLowerEdge, float fallSpeed, bool isFrozen, bool isGone)
    {
        var view = LookAt(-4);
        // The middle of a body is about 1 unit above its feet.
        var worker = Figures.Spawn(0, view.MinY + overLowerEdge - 1, "office-worker").RequireComponent<Unit>();
        worker.AI!.Enabled = false;
        _stage.Frame();
        if (isFrozen) worker.Movement.CharacterPhysics.FreezeBodies();
        else worker.Movement.AddVelocityToAllBodies(Vector3.Down * fallSpeed);
        _stage.Run(0.14f);
        Assert.Equal(isGone, worker == null);
        Assert.Equal(isGone ? 0 : 1, UnitManager.Instance.NoOfEnemies);
    }

    [Fact]
    public void AnEnemyThrownFarAboveTheScreenComesDownAgain()
    {
        Figures.LayFloor();
        var view = LookAt(3);
        var worker = Figures.Spawn(0, view.MaxY + 4, "office-worker").RequireComponent<Unit>();
        worker.AI!.Enabled = false;
        _stage.Frame();
        worker.Movement.AddVelocityToAllBodies(Vector3.Up * 15);
        _stage.WaitFor(() => worker.Position.Y < 2, 4);
    }

    private CameraManager LookAt(float height)
    {
        new GameObject("Units").AddComponent<UnitManager>();
        var camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, height, -14);
        var view = new GameObject("View").AddComponent<CameraManager>();
        view.Author("_mainCamera", camera);
        _stage.Frame();
        return view;
    }
}
