namespace CornerOffice.Presentation;

public sealed class RandomRotationValues : Behaviour
{
    [Authored] private Vector3[] _rotations = [];

    protected override void OnCreate() => Transform.LocalEulerAngles = RandomUtils.Choose(_rotations);
}
