namespace CornerOffice.Presentation;

/// <summary>Swells ever faster, and is gone after some real seconds: menus nearly stop the game's time.</summary>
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
