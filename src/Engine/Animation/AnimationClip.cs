namespace CornerOffice.Engine;

/// <summary>A movement: key poses, and calls to the components beside the animator at their times.</summary>
[WrittenAs("Clip")]
public sealed class AnimationClip : DataAsset
{
    /// <summary>The pose to which each of the others is a change.</summary>
    public Pose? stance;

    /// <summary>In seconds; without it the clip ends with its last pose or call.</summary>
    public float length;

    /// <summary>Begins again after its end. What follows the last pose is then the first one.</summary>
    public bool loops;

    /// <summary>After its length the same follows with left and right exchanged, and so on in turn.</summary>
    public bool alternates;

    /// <summary>What plays when this one has ended.</summary>
    public AnimationClip? next;

    public SortedDictionary<float, Pose> poses = [];
    public SortedDictionary<float, Call[]> events = [];

    private readonly Dictionary<int, BoneTrack?> _tracks = [];
    private (float time, Call call)[]? _calls;
    private float _half;

    public bool Loops => loops || alternates;

    /// <summary>How long one round lasts in seconds; both halves of an alternating clip.</summary>
    public float Length => alternates ? Half * 2 : Half;

    /// <summary>The calls of one round in their order.</summary>
    internal ReadOnlySpan<(float time, Call call)> Calls => _calls ??= ListCalls();

    private float Half => _half > 0 ? _half : _half = MeasureHalf();

    /// <summary>How a bone moves; null when the clip does not name it.</summary>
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
    /// The last key once more before the round and the first one after it, so that the bone passes the seam without a
    /// stop, and the short way round: an arm can whirl for ever.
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
