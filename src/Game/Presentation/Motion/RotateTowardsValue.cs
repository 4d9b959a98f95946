namespace CornerOffice.Presentation;

/// <summary>Turns its object to a given rotation at a steady speed.</summary>
public sealed class RotateTowardsValue : Behaviour
{
    /// <summary>The angles to reach, each from 0 to 360. No angle turns past 0: from 10 to 350, the object takes the long way.</summary>
    [Authored] private Vector3 _targetLocalAngles;

    /// <summary>Degrees per second.</summary>
    [Authored] private float _rotationSpeed = 100;

    protected override void OnFrame() =>
        Transform.LocalEulerAngles = Vector3.MoveTowards(Transform.LocalEulerAngles, _targetLocalAngles, _rotationSpeed * Time.Delta);
}
