namespace CornerOffice.Engine;

/// <summary>A movement: key poses, and calls to the components beside the animator at their times.</summary>
[WrittenAs("Clip")]
public sealed class AnimationClip : DataAsset
{
    /// <summary>The pose to which each of the others is a change.</summary>
    public Pose? stance;

    /// <summary>In seconds; without it the clip ends with its last pose or call.</summary>
    public float length;

    /// <summary>Begins again after its end.</summary>
    public bool loops;

    /// <summary>After its length the same follows with left and right exchanged, and so on in turn.</summary>
    public bool alternates;

    public SortedDictionary<float, Pose> poses = [];
    public SortedDictionary<float, Call[]> events = [];

    /// <summary>How long one round lasts in seconds; both halves of an alternating clip.</summary>
    public float Length => throw new NotImplementedException();

    public bool Loops => loops || alternates;
}
