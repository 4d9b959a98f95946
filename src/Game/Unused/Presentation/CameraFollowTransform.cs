namespace CornerOffice.Presentation;

/// <summary>Moves its object with another one, but not up or down.</summary>
public sealed class CameraFollowTransform : Behaviour
{
    [Authored] private Transform _followTransform = null!;
    [Authored] private Vector3 _offset;
    [Authored] private float _lerpM = 25;

    protected override void OnLateFrame()
    {
        if (_followTransform == null) return;
        Transform.Position = Vector3.Lerp(Transform.Position, _followTransform.Position.WithY(0) + _offset, _lerpM * Time.Delta);
    }
}
