namespace CornerOffice.Presentation;

/// <summary>
/// Grows faster and faster, and is destroyed after some seconds. It uses real time, because menus almost stop the game time.
/// </summary>
public sealed class ScaleUIOvertime : Behaviour
{
    [Authored] private float _scaleAmount = 1;
    [Authored] private float _destroyAfterSeconds = 1;

    protected override void OnFrame()
    {
        _destroyAfterSeconds -= Time.RealDelta;
        if (_destroyAfterSeconds <= 0)
        {
            Destroy(GameObject);
            return;
        }
        var scale = Transform.LocalScale;
        Transform.LocalScale = scale + new Vector3(scale.X + _scaleAmount, scale.Y + _scaleAmount, 0) * Time.RealDelta;
    }
}
