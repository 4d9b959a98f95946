namespace CornerOffice.Engine;

/// <summary>The rotation, position and scale of a bone at one moment, relative to its rest pose.</summary>
internal readonly record struct BoneState(Quaternion Turn, Vector3 Position, float Scale)
{
    public static readonly BoneState Rest = new(Quaternion.Identity, Vector3.Zero, 1);

    public static BoneState Blend(in BoneState a, in BoneState b, float t) =>
        new(Quaternion.Lerp(a.Turn, b.Turn, t), Vector3.Lerp(a.Position, b.Position, t), Mathf.Lerp(a.Scale, b.Scale, t));
}
