namespace CornerOffice.Tower;

/// <summary>A table with a place for a chair.</summary>
public sealed class OfficeTable : Behaviour
{
    /// <summary>The position of the chair. If it is not set, the chair stands one unit away from the table.</summary>
    [Authored] private Transform? _chairPositionDummy;

    public Vector3 ChairPosition => _chairPositionDummy == null ? Transform.Position - Transform.Forward : _chairPositionDummy.Position;
    public Vector3 ChairForward => _chairPositionDummy == null ? Transform.Forward : _chairPositionDummy.Forward;
}
