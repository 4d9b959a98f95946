namespace CornerOffice.Presentation;

/// <summary>
/// In levels seen from above the rig stays over the middle of the heroes, within the walls. This steps back along the view
/// just as far as it takes to show every one of them who is not away. Sits on the camera. What hangs in the picture comes after it.
/// </summary>
[ExecutionOrder(-1)]
public sealed class CameraXZFraming : Behaviour
{
    /// <summary>The part of the picture, from the middle to an edge, that heroes may use.</summary>
    private const float UsedShare = 0.88f;

    /// <summary>Below them lies the HUD.</summary>
    private const float UsedShareBelow = 0.66f;

    /// <summary>How far it can step back before there is nothing more to see around the scene.</summary>
    [Authored] private float _farthest = 12;

    [Authored] private Spring _stepBack = new(4, 1, false);

    private Camera _camera = null!;
    private Vector3 _restPosition;

    protected override void OnBegin()
    {
        _camera = RequireComponent<Camera>();
        _restPosition = Transform.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        var stepBack = _stepBack.Update(MathF.Min(FindNeededStep(), _farthest));
        RenderSettings.ClearDistance = stepBack;
        Transform.LocalPosition = _restPosition - Transform.LocalRotation * Vector3.Forward * stepBack;
    }

    protected override void OnDisable() => RenderSettings.ClearDistance = 0;

    private float FindNeededStep()
    {
        var needed = 0f;
        if (!UnitManager.HasInstance) return needed;
        var halfHeight = MathF.Tan(_camera.FieldOfView * Mathf.DegToRad / 2);
        foreach (var hero in UnitManager.Instance.FindWatchedHeroes())
        {
            // Stepping back changes only how far away they are, not how far from the middle.
            var place = Transform.InverseTransformPoint(hero.Movement.Torso.Transform.Position);
            var sideways = MathF.Abs(place.X) / (halfHeight * _camera.Aspect * UsedShare);
            var upward = MathF.Abs(place.Y) / (halfHeight * (place.Y > 0 ? UsedShare : UsedShareBelow));
            needed = MathF.Max(needed, MathF.Max(sideways, upward) - place.Z + _stepBack.CurrentValue);
        }
        return needed;
    }
}
