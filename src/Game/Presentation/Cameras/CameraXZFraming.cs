namespace CornerOffice.Presentation;

/// <summary>
/// In levels that are seen from above, moves the camera back until all heroes are in view. <see cref="CameraXZFollow"/> only keeps the
/// camera over the middle of the heroes, within the walls. This component runs before those that place something on screen.
/// </summary>
[ExecutionOrder(-1)]
public sealed class CameraXZFraming : Behaviour
{
    /// <summary>How far heroes may be from the middle of the view, as a fraction of the distance to its edge.</summary>
    private const float UsedShare = 0.88f;

    /// <summary>
    /// How far heroes may be below the middle of the view, as a fraction of the distance to its lower edge, where the HUD is.
    /// </summary>
    private const float UsedShareBelow = 0.66f;

    /// <summary>How far the camera can move back. Any farther, it would show the emptiness around the scene.</summary>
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
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            // Moving the camera back changes the z of the hero's place in the camera's space, but not its x and y.
            var place = Transform.InverseTransformPoint(hero.Movement.Torso.Transform.Position);
            var sideways = MathF.Abs(place.X) / (halfHeight * _camera.Aspect * UsedShare);
            var upward = MathF.Abs(place.Y) / (halfHeight * (place.Y > 0 ? UsedShare : UsedShareBelow));
            needed = MathF.Max(needed, MathF.Max(sideways, upward) - place.Z + _stepBack.CurrentValue);
        }
        return needed;
    }
}
