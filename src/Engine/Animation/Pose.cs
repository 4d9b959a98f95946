namespace CornerOffice.Engine;

/// <summary>A pose: how far bones are turned from their rest, by name. <c>Arm</c> without a side means both arms.</summary>
public sealed class Pose : DataAsset
{
    [ShortForm] public Dictionary<string, BonePose> bones = [];

    internal BonePose? Find(string bone) =>
        bones.TryGetValue(bone, out var pose) || bones.TryGetValue(BoneNames.WithoutSide(bone), out pose) ? pose : null;
}

/// <summary>How far a bone is moved from its rest. Clips of fighters use only the turn.</summary>
public sealed class BonePose
{
    internal static readonly BonePose Rest = new();

    /// <summary>
    /// The turn in degrees: X is the bend, Y the twist, and Z the sideways swing. A positive bend swings the far end of the bone forward.
    /// On a left or right bone, a positive twist or sideways swing leads away from the body. On other bones, a positive twist leads to the
    /// right, and a positive sideways swing to the left.
    /// </summary>
    [ShortForm] public Vector3 turn;

    /// <summary>The offset from the rest position, in the parent's space.</summary>
    public Vector3 at;

    /// <summary>The scale, where 1 is normal.</summary>
    public float scale = 1;

    /// <summary>
    /// Returns the mirrored pose. If the bone has a side, its turn stays the same, because turns are measured away from the body on both
    /// sides.
    /// </summary>
    internal BonePose Mirrored(bool hasSide) => new()
    {
        turn = hasSide ? turn : new(turn.X, -turn.Y, -turn.Z),
        at = new(-at.X, at.Y, at.Z),
        scale = scale,
    };

    /// <summary>
    /// Returns the same pose, with whole turns added to the bend so that the way from the other pose is as short as possible.
    /// </summary>
    internal BonePose WoundTowards(BonePose other) => new()
    {
        turn = new(other.turn.X + Mathf.DeltaAngle(other.turn.X, turn.X), turn.Y, turn.Z),
        at = at,
        scale = scale,
    };
}
