namespace CornerOffice.Flow;

/// <summary>Switches or turns a decoration of a building while the building's mode can be started.</summary>
public sealed class ModeTrigger : Behaviour
{
    public bool canSwitchOn;
    public bool canRotate;

    /// <summary>In sixths of a turn a second.</summary>
    public float rotationSpeed = 1;

    [NotAuthored] public ModeSelect modeSelect = null!;

    /// <summary>What is shown while it is off, and what while it is on.</summary>
    [Authored] private Transform[] _onOffObjects = [];

    [Authored] private Transform? _rotationObject;

    protected override void OnBegin() => modeSelect = RequireComponentInParent<ModeSelect>();

    protected override void OnFrame()
    {
        var isOn = modeSelect.EvaluateTriggeredState() && !modeSelect.IsLocked;
        if (isOn && canRotate && _rotationObject != null) _rotationObject.Rotate(Vector3.Up * (60 * rotationSpeed * Time.Delta));
        if (!canSwitchOn) return;
        _onOffObjects[0].GameObject.SetActive(!isOn);
        _onOffObjects[1].GameObject.SetActive(isOn);
    }
}
