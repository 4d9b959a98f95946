/*
 * Moves its object under another parent on creation, on begin, or both, as two independent flags
 * choose. With the default flags, only the later move happens.
 */
namespace CornerOffice.Presentation;

public sealed class SetNewParent : Behaviour
{
    [Authored] private Transform? _newParent;
    [Authored] private bool _onAwake;
    [Authored] private bool _onStart = true;

    /// <summary>Whether the change of the object's scale is logged.</summary>
    [Authored] private bool _debug;

    private Vector3 _originalLossyScale;

    private string Scales => $"new Scale {Transform.LossyScale} , old scale {_originalLossyScale}";

    protected override void OnCreate()
    {
        // Read before the flag check and before either move, so that the log in OnBegin also
        // compares with the scale from before the first move.
        _originalLossyScale = Transform.LossyScale;
        if (!_onAwake) return;
        Transform.SetParent(_newParent);
        if (_debug) Log.Info($"{Name} - Set new parent - {Scales}");
    }

    protected override void OnBegin()
    {
        if (!_onStart) return;
        Transform.SetParent(_newParent);
        if (_debug) Log.Info($"{GetComponentInParent<CharacterMovement>()}, name {Name}   - set new parent - {Scales}");
    }
}
