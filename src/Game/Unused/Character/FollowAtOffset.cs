namespace CornerOffice.Character;

/// <summary>
/// Keeps its object beside <see cref="followTransform"/>. If that isn't set, the object follows <see cref="followDummy"/> or one of the
/// objects below it, whichever has the same name as the object. An object that has nothing to follow is destroyed.
/// </summary>
public sealed class FollowAtOffset : Behaviour
{
    public Vector3 offset = Vector3.Right;
    public FollowAtOffset? sameOffsetAs;
    public bool copySameOffsetDummyToo = true;
    public Transform? followDummy;
    public Transform? followTransform;

    public Vector3 Offset => offset;

    protected override void OnCreate()
    {
        if (sameOffsetAs != null)
        {
            if (copySameOffsetDummyToo) followDummy = sameOffsetAs.followDummy;
            offset = sameOffsetAs.offset;
        }
        if (followTransform == null && followDummy != null)
            followTransform = followDummy.Name == Name ? followDummy : followDummy.Find(Name);
    }

    protected override void OnLateFrame()
    {
        if (followTransform != null)
        {
            Transform.SetPositionAndRotation(followTransform.Position + offset, followTransform.Rotation);
            return;
        }
        Log.Info($" no followTransform {Name}");
        Destroy(GameObject);
    }
}
