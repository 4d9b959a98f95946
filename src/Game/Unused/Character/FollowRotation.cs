/*
 * Copies the followed transform's rotation in every late frame, but leaves the position alone.
 */
namespace CornerOffice.Character;

public sealed class FollowRotation : Behaviour
{
    [Authored] private Transform _followTransform = null!;

    protected override void OnLateFrame() => Transform.Rotation = _followTransform.Rotation;

    public Transform GetFollowTransform() => _followTransform;
}
