namespace CornerOffice.Presentation;

/// <summary>Takes one of some rotations, by chance.</summary>
public sealed class RandomRotationValues : Behaviour
{
    [Authored] private Vector3[] _rotations = [];

    protected override void OnCreate() => Transform.LocalEulerAngles = RandomUtils.Choose(_rotations);
}
