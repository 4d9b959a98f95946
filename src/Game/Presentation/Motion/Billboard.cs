namespace CornerOffice.Presentation;

/// <summary>Keeps its object unrotated in the world, however its parent turns.</summary>
public sealed class Billboard : Behaviour
{
    /// <summary>Whether the object also stays above its parent, even if the parent falls over.</summary>
    [Authored] private bool _staysAbove;

    private Vector3 _place;

    protected override void OnCreate() => _place = Transform.LocalPosition;

    protected override void OnFrame()
    {
        Transform.Rotation = Quaternion.Identity;
        if (_staysAbove) Transform.Position = Transform.Parent!.Position + _place;
    }
}
