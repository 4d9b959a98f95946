namespace CornerOffice.Presentation;

/// <summary>Stays square to the world, however its parent turns.</summary>
public sealed class Billboard : Behaviour
{
    protected override void OnFrame() => Transform.Rotation = Quaternion.Identity;
}
