namespace CornerOffice.Presentation;

/// <summary>Keeps its object unrotated in the world, however its parent turns.</summary>
public sealed class Billboard : Behaviour
{
    protected override void OnFrame() => Transform.Rotation = Quaternion.Identity;
}
