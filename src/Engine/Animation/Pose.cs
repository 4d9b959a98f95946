namespace CornerOffice.Engine;

/// <summary>How far bones are turned from their rest, by name. <c>Arm</c> without a side means both arms.</summary>
public sealed class Pose : DataAsset
{
    [Authored, ShortForm] private Dictionary<string, BonePose> _bones = [];

    public IReadOnlyDictionary<string, BonePose> Bones => _bones;
}

/// <summary>How a bone stands to its rest. In a fighter's clips only the turn counts.</summary>
public sealed class BonePose
{
    /// <summary>
    /// Degrees: bend, twist, sideways. A positive bend swings the far end forward. Twist and sideways are away from the
    /// body for a bone with a side, and to the figure's right for the others.
    /// </summary>
    [ShortForm] public Vector3 turn;

    /// <summary>Moved by so much, in its parent's space.</summary>
    public Vector3 at;

    /// <summary>How many times its usual size.</summary>
    public float scale = 1;
}
