namespace CornerOffice.Engine;

/// <summary>The movement of one bone in a clip.</summary>
internal sealed class BoneTrack
{
    private readonly AnimationCurve _bend;
    private readonly AnimationCurve _twist;
    private readonly AnimationCurve _sideways;
    private readonly AnimationCurve _x;
    private readonly AnimationCurve _y;
    private readonly AnimationCurve _z;
    private readonly AnimationCurve _scale;

    public BoneTrack(string bone, List<(float time, BonePose pose)> keys)
    {
        // The same numbers in a clip mean mirrored movements for the left and the right side.
        var twist = BoneNames.IsRight(bone) ? -1 : 1;
        var sideways = BoneNames.IsLeft(bone) ? -1 : 1;
        _bend = Through(keys, static pose => pose.turn.X);
        _twist = Through(keys, pose => pose.turn.Y * twist);
        _sideways = Through(keys, pose => pose.turn.Z * sideways);
        _x = Through(keys, static pose => pose.at.X);
        _y = Through(keys, static pose => pose.at.Y);
        _z = Through(keys, static pose => pose.at.Z);
        _scale = Through(keys, static pose => pose.scale);
    }

    public BoneState At(float time) => new(TurnAt(time),
        new(_x.Evaluate(time), _y.Evaluate(time), _z.Evaluate(time)), _scale.Evaluate(time));

    /// <summary>Returns the turn at a time. The bone is first twisted about itself, then swung sideways, then bent.</summary>
    private Quaternion TurnAt(float time) =>
        About(_bend.Evaluate(time), 0) * About(_sideways.Evaluate(time), 2) * About(_twist.Evaluate(time), 1);

    private static Quaternion About(float degrees, int axis)
    {
        if (degrees == 0) return Quaternion.Identity;
        var (sin, cos) = MathF.SinCos(degrees * Mathf.DegToRad / 2);
        return new(axis == 0 ? sin : 0, axis == 1 ? sin : 0, axis == 2 ? sin : 0, cos);
    }

    private static AnimationCurve Through(List<(float time, BonePose pose)> keys, Func<BonePose, float> value)
    {
        var points = keys.Select(key => (key.time, value(key.pose))).ToArray();
        return AnimationCurve.Through(Array.TrueForAll(points, point => point.Item2 == points[0].Item2) ? points[..1] : points);
    }
}
