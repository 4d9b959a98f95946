namespace CornerOffice.Engine;

/// <summary>A movement: poses at certain times, and calls to methods of the components beside the animator.</summary>
[WrittenAs("Clip")]
public sealed class AnimationClip : DataAsset
{
    /// <summary>The base pose. The clip's own poses name only the bones that differ from it.</summary>
    public Pose? stance;

    /// <summary>
    /// The length in seconds, without the mirrored half of an alternating clip. If it is 0, the clip ends with its last pose or call.
    /// </summary>
    public float length;

    /// <summary>Whether the clip repeats. Its last pose then leads back to the first.</summary>
    public bool loops;

    /// <summary>Whether the clip repeats, with left and right exchanged every second time.</summary>
    public bool alternates;

    /// <summary>The clip that plays after this clip has ended.</summary>
    public AnimationClip? next;

    public SortedDictionary<float, Pose> poses = [];
    public SortedDictionary<float, Call[]> events = [];

    private readonly Dictionary<int, BoneTrack?> _tracks = [];
    private (float time, Call call)[]? _calls;
    private float _half;

    public bool Loops => loops || alternates;

    /// <summary>The length of one round in seconds. In an alternating clip, a round includes the mirrored half.</summary>
    public float Length => alternates ? Half * 2 : Half;

    /// <summary>The calls of one round, in the order of their times.</summary>
    internal ReadOnlySpan<(float time, Call call)> Calls => _calls ??= ListCalls();

    private float Half => _half > 0 ? _half : _half = MeasureHalf();

    /// <summary>Returns how a bone moves in this clip, or null when the clip does not name it.</summary>
    internal BoneTrack? TrackOf(int bone)
    {
        if (_tracks.TryGetValue(bone, out var track)) return track;
        var name = BoneNames.NameOf(bone);
        return _tracks[bone] = Names(name) || alternates && Names(BoneNames.Opposite(name)) ? new BoneTrack(name, ListKeys(name)) : null;
    }

    private bool Names(string bone)
    {
        if (stance?.Find(bone) is not null) return true;
        foreach (var pose in poses.Values)
            if (pose.Find(bone) is not null) return true;
        return false;
    }

    private List<(float, BonePose)> ListKeys(string bone)
    {
        var keys = new List<(float time, BonePose pose)>();
        foreach (var (time, pose) in poses) keys.Add((time, PoseOf(bone, pose)));
        if (alternates)
        {
            var other = BoneNames.Opposite(bone);
            foreach (var (time, pose) in poses) keys.Add((time + Half, PoseOf(other, pose).Mirrored(other != bone)));
        }
        if (keys.Count == 0) keys.Add((0, stance!.Find(bone)!));
        if (Loops) CloseRound(keys);
        return keys;
    }

    private BonePose PoseOf(string bone, Pose pose) => pose.Find(bone) ?? stance?.Find(bone) ?? BonePose.Rest;

    /// <summary>
    /// Adds the last pose again before the start of a round, and the first one after its end, so that a bone does not stop between two
    /// rounds. From the last pose to the first, the bone bends the shorter way. So an arm that circles goes on in the same direction
    /// instead of turning back.
    /// </summary>
    private void CloseRound(List<(float time, BonePose pose)> keys)
    {
        var (first, last) = (keys[0], keys[^1]);
        if (last.time >= Length) return;
        keys.Insert(0, (last.time - Length, last.pose.WoundTowards(first.pose)));
        keys.Add((first.time + Length, first.pose.WoundTowards(last.pose)));
    }

    private float MeasureHalf()
    {
        if (length > 0) return length;
        var end = 0f;
        foreach (var time in poses.Keys) end = MathF.Max(end, time);
        foreach (var time in events.Keys) end = MathF.Max(end, time);
        return MathF.Max(end, 0.01f);
    }

    private (float, Call)[] ListCalls()
    {
        var calls = new List<(float, Call)>();
        foreach (var (time, now) in events)
            foreach (var call in now) calls.Add((time, call));
        if (!alternates) return [.. calls];

        foreach (var (time, now) in events)
            foreach (var call in now) calls.Add((time + Half, call.Mirrored));
        return [.. calls];
    }
}
