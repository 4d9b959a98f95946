namespace CornerOffice.Presentation;

/// <summary>Stays square to the world, however its parent turns.</summary>
public sealed class Billboard : Behaviour
{
    /// <summary>Over a parent that may fall over, it also stays above it.</summary>
    [Authored] private bool _staysAbove;

    private Vector3 _place;

    protected override void OnCreate() => _place = Transform.LocalPosition;

    protected override void OnFrame()
    {
        Transform.Rotation = Quaternion.Identity;
        if (_staysAbove) Transform.Position = Transform.Parent!.Position + _place;
    }
}
