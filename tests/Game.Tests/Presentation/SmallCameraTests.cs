namespace CornerOffice.Tests.Presentation;

public sealed class SmallCameraTests : MenuTest
{
    [Fact]
    public void AFollowingCameraIgnoresTheHeightOfItsTarget()
    {
        var target = new GameObject().Transform;
        var camera = new GameObject().AddComponent<CameraFollowTransform>();
        camera.Author("_followTransform", target);
        camera.Author("_offset", new Vector3(0, 2, -10));
        target.Position = new(4, 7, 1);
        Stage.Run(0.5f);
        Assert.InRange(Vector3.Distance(new(4, 2, -9), camera.Transform.Position), 0, 0.01f);
    }

    [Fact]
    public void ASecondCameraTakesTheFieldOfViewOfTheFirst()
    {
        var slave = new GameObject().AddComponent<SlaveCamera>();
        slave.ThisCamera = slave.GameObject.AddComponent<Camera>();
        slave.MasterCamera = new GameObject().AddComponent<Camera>();
        slave.MasterCamera.FieldOfView = 17;
        Stage.Frame();
        Assert.Equal(17, slave.ThisCamera.FieldOfView);
    }

    /// <summary>The camera moves on by 12 units when the walker passes x 6. The screen turns black when the walker passes x 16.</summary>
    [Fact]
    public void AMenuCameraFollowsItsWalkerOnlyOnce()
    {
        StartInLevel();
        var walker = new GameObject().Transform;
        var camera = new GameObject().AddComponent<CameraShiftMenu>();
        camera.Author("_trackingTransform", walker);
        foreach (var (walkerX, cameraX, isBlack) in new[] { (5, 0, false), (7, 12, false), (17, 12, true) })
        {
            walker.SetX(walkerX);
            Stage.Run(2);
            Assert.Equal((cameraX, isBlack), (camera.Transform.Position.X, ScreenTransitionOverlay.Instance.IsBlackScreen));
        }
    }

    /// <summary>The second press shows the layers again.</summary>
    [Fact]
    public void F12HidesLayersOnlyInDevelopmentBuilds()
    {
        var cameras = EngineObject.Instantiate(Assets.Find<CameraManager>("camera-rig")!);
        var effects = new GameObject().AddComponent<Camera>();
        cameras.Author("_effectsCamera", effects);
        var all = effects.CullingMask;
        cameras.GameObject.AddComponent<GIFControls>();
        foreach (var isHidden in new[] { Application.IsDevelopment, false })
        {
            Stage.Hands.Tap(Key.F12);
            Stage.Run(0.1f);
            Assert.Equal(isHidden, !effects.CullingMask.Equals(all));
        }
    }
}
