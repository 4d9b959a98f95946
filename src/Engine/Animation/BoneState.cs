namespace CornerOffice.Engine;

/// <summary>How far a bone has moved from its rest at one moment.</summary>
internal readonly record struct BoneState(Quaternion Turn, Vector3 Position, float Scale)
{
    public static readonly BoneState Rest = new(Quaternion.Identity, Vector3.Zero, 1);

    public static BoneState Blend(in BoneState a, in BoneState b, float t) =>
        new(Quaternion.Lerp(a.Turn, b.Turn, t), Vector3.Lerp(a.Position, b.Position, t), Mathf.Lerp(a.Scale, b.Scale, t));
}
