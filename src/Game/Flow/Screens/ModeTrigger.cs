namespace CornerOffice.Flow;

/// <summary>Turns on or rotates a decoration of a building while the building's mode can be started.</summary>
public sealed class ModeTrigger : Behaviour
{
    public bool canSwitchOn;
    public bool canRotate;

    /// <summary>The speed of the rotation. 1 stands for 60 degrees per second.</summary>
    public float rotationSpeed = 1;

    [NotAuthored] public ModeSelect modeSelect = null!;

    /// <summary>Two objects: the first is visible while the decoration is off, and the second while it is on.</summary>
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
