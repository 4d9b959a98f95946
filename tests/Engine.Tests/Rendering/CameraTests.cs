/*
 * Checks how a camera converts between world, viewport and screen, and which camera counts as the
 * main one. The picture is 1600 by 900, so its centre is (800, 450), and z is the distance ahead
 * of the camera. Points are converted there and back and compared through Near, which allows for
 * rounding.
 */
namespace CornerOffice.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly Stage _stage = new(width: 1600, height: 900);
    private readonly Camera _camera = new GameObject("Camera").AddComponent<Camera>();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WorldAndScreenPointsConvertBothWays(bool orthographic)
    {
        _camera.Orthographic = orthographic;
        _camera.Transform.SetPositionAndRotation(new(3, 5, -20), Quaternion.Euler(10, 20, 0));
        var ahead = _camera.Transform.Position + _camera.Transform.Forward * 12;
        Assert.Equal(new(800, 450, 12), _camera.WorldToScreenPoint(ahead), Near);
        Assert.Equal(new(0.5f, 0.5f, 12), _camera.WorldToViewportPoint(ahead), Near);

        var aside = ahead + _camera.Transform.Right * 2 + _camera.Transform.Up;
        var screen = _camera.WorldToScreenPoint(aside);
        // Right and up in the world must both increase the screen coordinates, so screen y counts
        // upwards.
        Assert.True(screen.X > 800 && screen.Y > 450);
        Assert.Equal(aside, _camera.ScreenToWorldPoint(screen), Near);

        var ray = _camera.ScreenPointToRay(screen);
        Assert.Equal(aside, ray.GetPoint(Vector3.Distance(ray.Origin, aside)), Near);

        // The matrix for drawing must give the same result as the methods that convert points.
        var drawn = _camera.ViewProjection.MultiplyPoint(aside);
        // Pixels are mapped to the range -1 to 1: x 800 becomes 0 and x 1600 becomes 1.
        Assert.Equal(new(screen.X / 800 - 1, screen.Y / 450 - 1, drawn.Z), drawn, Near);
        Assert.InRange(drawn.Z, -1, 1);
    }

    [Fact]
    public void TheMainCameraIsTheEnabledOneWithTheTag()
    {
        Assert.True(Camera.Main == null);
        // Being the only camera is not enough without the tag.
        _camera.Tag = Camera.MainTag;
        Assert.Same(_camera, Camera.Main);
        _camera.Enabled = false;
        Assert.True(Camera.Main == null);
    }

    private static bool Near(Vector3 a, Vector3 b) => (a - b).Magnitude < 0.01f;
}
