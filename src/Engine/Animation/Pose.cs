namespace CornerOffice.Engine;

/// <summary>How far bones are turned from their rest, by name. <c>Arm</c> without a side means both arms.</summary>
public sealed class Pose : DataAsset
{
    [ShortForm] public Dictionary<string, BonePose> bones = [];

    internal BonePose? Find(string bone) =>
        bones.TryGetValue(bone, out var pose) || bones.TryGetValue(BoneNames.WithoutSide(bone), out pose) ? pose : null;
}

/// <summary>How a bone stands to its rest. In a fighter's clips only the turn counts.</summary>
public sealed class BonePose
{
    internal static readonly BonePose Rest = new();

    /// <summary>
    /// Degrees: bend, twist, sideways. A positive bend swings the far end forward. Twist and sideways lead away from the
    /// body for a bone with a side; for the others twist is to the right and sideways to the left.
    /// </summary>
    [ShortForm] public Vector3 turn;

    /// <summary>Moved by so much, in its parent's space.</summary>
    public Vector3 at;

    /// <summary>How many times its usual size.</summary>
    public float scale = 1;

    /// <summary>What the other half of the body does in a mirrored movement.</summary>
    internal BonePose Mirrored(bool hasSide) => new()
    {
        turn = hasSide ? turn : new(turn.X, -turn.Y, -turn.Z),
        at = new(-at.X, at.Y, at.Z),
        scale = scale,
    };

    /// <summary>The same posture, with whole turns added to the bend until it is as near as possible to another's.</summary>
    internal BonePose WoundTowards(BonePose other) => new()
    {
        turn = new(other.turn.X + Mathf.DeltaAngle(other.turn.X, turn.X), turn.Y, turn.Z),
        at = at,
        scale = scale,
    };
}
