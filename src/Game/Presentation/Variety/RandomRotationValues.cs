namespace CornerOffice.Presentation;

/// <summary>Gives its object a random rotation from a list.</summary>
public sealed class RandomRotationValues : Behaviour
{
    [Authored] private Vector3[] _rotations = [];

    protected override void OnCreate() => Transform.LocalEulerAngles = RandomUtils.Choose(_rotations);
}
