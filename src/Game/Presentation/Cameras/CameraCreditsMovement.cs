namespace CornerOffice.Presentation;

/// <summary>Moves the camera from one room of the credits to the next.</summary>
public sealed class CameraCreditsMovement : SingletonBehaviour<CameraCreditsMovement>
{
    [Authored] private Spring2 _spring = new(3, 0.8f, false);

    protected override void OnBegin() => _spring.Target = _spring.CurrentValue = (Vector2)Transform.Position;

    protected override void OnFrame()
    {
        var place = _spring.Update();
        Transform.Position = new(place.X, place.Y, Transform.Position.Z);
    }

    public void SetNewTarget(Vector3 pos) => _spring.Target = (Vector2)pos;
}
