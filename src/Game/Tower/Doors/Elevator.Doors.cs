namespace CornerOffice.Tower;

/// <content>The sliding doors, and the lights that invite the heroes.</content>
public sealed partial class Elevator
{
    /// <summary>The outer doors: first the left one, then the right one.</summary>
    [Authored] private Transform[] _doors = [];

    /// <summary>The inner doors. Each is a child of an outer door, and slides behind it before the outer door moves.</summary>
    [Authored] private Transform[] _innerDoors = [];

    /// <summary>The distance that the outer doors slide.</summary>
    [Authored] private float _doorScale = 1;

    [Authored] private EffectSoundBank? _openDoorSound;
    [Authored] private EffectSoundBank? _closeDoorSound;

    // The light and the materials of an elevator that is open for heroes.
    [Authored] private Light? _openGlow;
    [Authored] private Renderer[] _rendererStrongGlow = [];
    [Authored] private Renderer[] _rendererMildGlow = [];
    [Authored] private Material? _materialStrongGlow;
    [Authored] private Material? _materialMildGlow;

    /// <summary>The parts that light up when staff are about to arrive.</summary>
    [Authored] private Renderer[] _rendererStaffGlow = [];
    [Authored] private Material? _materialStaffGlow;

    // The walls of the cabin. They glow while the elevator waits for heroes, and are dim when it brings somebody.
    [Authored] private Renderer[] _interiorWalls = [];
    [Authored] private Material? _glowMaterial;
    [Authored] private Material? _noGlowMaterial;

    private float[] _doorClosedX = [];
    private float[] _innerDoorClosedX = [];
    private Material? _normalMaterial;
    private float _doorCounter;
    private float _doorCloseDelay;
    private bool _openingDoors;
    private bool _closingDoors;
    private bool _awaitsStaff;

    public bool IsClosing => _closingDoors && !_openingDoors && _doorCloseDelay <= 0;

    /// <summary>True from the signal for arriving staff until the doors open.</summary>
    public bool AwaitsStaff => _awaitsStaff;

    public bool IsClosed => _doorCounter == 0 && !_openingDoors && !_closingDoors;

    /// <summary>
    /// Rings and lights up before the doors open for staff, because a hero may stand there with their back to the elevator.
    /// </summary>
    public void AnnounceStaff()
    {
        _openDoorSound.Play(Transform.Position);
        _awaitsStaff = true;
        ShowStaffLight();
    }

    /// <summary>Opens the doors until they are told to close. The cabin glows if they open for heroes.</summary>
    public void HoldDoorsOpen(bool isPlayer)
    {
        if (IsClosed) _openDoorSound.Play(Transform.Position);
        SetInteriorGlow(isPlayer);
        _awaitsStaff = false;
        (_openingDoors, _closingDoors, _doorCloseDelay) = (true, false, 0);
    }

    /// <summary>Opens the doors for some seconds, counted from when they are fully open.</summary>
    public void OpenDoorsForDuration(float duration, bool glow)
    {
        SetInteriorGlow(glow);
        _openDoorSound.Play(Transform.Position);
        _awaitsStaff = false;
        (_openingDoors, _closingDoors, _doorCloseDelay) = (true, true, duration);
    }

    public void CloseDoors(float delay) => (_openingDoors, _closingDoors, _doorCloseDelay) = (false, true, delay);

    /// <summary>Closes the doors. If they are already about to close after a delay, that delay still counts.</summary>
    public void CloseDoorsImmediate()
    {
        if (IsClosed) return;
        ShowEnterTrigger(false);
        if (!_closingDoors) _closeDoorSound.Play(Transform.Position);
        (_openingDoors, _closingDoors) = (false, true);
    }

    public void SetInteriorGlow(bool flag) => _interiorWalls.SetSharedMaterial(flag ? _glowMaterial : _noGlowMaterial);

    public void ResetMaterials()
    {
        _rendererStrongGlow.SetSharedMaterial(_normalMaterial);
        _rendererMildGlow.SetSharedMaterial(_normalMaterial);
    }

    private void RememberClosedDoors()
    {
        _doorClosedX = _doors.SelectArray(static door => door.LocalPosition.X);
        _innerDoorClosedX = _innerDoors.SelectArray(static door => door.LocalPosition.X);
        if (_rendererStrongGlow is [var first, ..]) _normalMaterial = first.SharedMaterial;
        ShowEnterTrigger(false);
        SetGlow(false);
    }

    private void MoveDoors()
    {
        if (_openingDoors) SlideOpen();
        else if (_closingDoors && _doorCloseDelay > 0) AwaitClosing();
        else if (_closingDoors) SlideShut();
    }

    private void SlideOpen()
    {
        PlaceDoors(_doorCounter + Time.Delta * (_doorCounter + 2));
        if (_doorCounter == 1) _openingDoors = false;
    }

    private void AwaitClosing()
    {
        _doorCloseDelay -= Time.Delta;
        if (_doorCloseDelay <= 0) _closeDoorSound.Play(Transform.Position);
    }

    private void SlideShut()
    {
        PlaceDoors(_doorCounter - Time.Delta * (3 - _doorCounter));
        if (_doorCounter > 0) return;
        _closingDoors = false;
        ShowEnterTrigger(false);
        SetGlow(false);
        if (_awaitsStaff) ShowStaffLight();
    }

    private void PlaceDoors(float openness)
    {
        _doorCounter = Mathf.Clamp01(openness);
        var inner = Mathf.Clamp01(3.3f * _doorCounter);
        var outer = Mathf.Clamp01(1.7f * (_doorCounter - 0.4f)) * _doorScale;
        for (var i = 0; i < _innerDoors.Length; i++) _innerDoors[i].SetLocalX(_innerDoorClosedX[i] * (1 - inner));
        for (var i = 0; i < _doors.Length; i++) _doors[i].SetLocalX(_doorClosedX[i] + (i == 0 ? -outer : outer));
    }

    private void ShowStaffLight() => _rendererStaffGlow.SetSharedMaterial(_materialStaffGlow);

    private void SetGlow(bool isOn)
    {
        if (_openGlow != null) _openGlow.Enabled = isOn;
        _rendererStrongGlow.SetSharedMaterial(isOn ? _materialStrongGlow : _normalMaterial);
        _rendererMildGlow.SetSharedMaterial(isOn ? _materialMildGlow : _normalMaterial);
    }
}
