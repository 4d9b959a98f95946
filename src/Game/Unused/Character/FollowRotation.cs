namespace CornerOffice.Character;

/// <summary>Gives its object the rotation of another one.</summary>
public sealed class FollowRotation : Behaviour
{
    [Authored] private Transform _followTransform = null!;

    protected override void OnLateFrame() => Transform.Rotation = _followTransform.Rotation;

    public Transform GetFollowTransform() => _followTransform;
}
