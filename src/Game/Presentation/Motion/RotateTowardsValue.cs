namespace CornerOffice.Presentation;

/// <summary>Turns to a pose at an even pace.</summary>
public sealed class RotateTowardsValue : Behaviour
{
    /// <summary>Each from 0 to 360, as a transform answers them: an angle never takes the short way across 0.</summary>
    [Authored] private Vector3 _targetLocalAngles;

    /// <summary>In degrees a second.</summary>
    [Authored] private float _rotationSpeed = 100;

    protected override void OnFrame() =>
        Transform.LocalEulerAngles = Vector3.MoveTowards(Transform.LocalEulerAngles, _targetLocalAngles, _rotationSpeed * Time.Delta);
}
