namespace CornerOffice.Tower;

/// <summary>A pair of sliding doors that open when a hero comes near, and close once all heroes are well away.</summary>
public sealed class OpenWorldFinanceOfficeSlidingDoors : Behaviour
{
    /// <summary>How far beyond the range the nearest hero must be before the doors close.</summary>
    private const float ClosingMargin = 2;

    [Authored] private Transform _leftDoorTransform = null!;
    [Authored] private Transform _rightDoorTransform = null!;
    [Authored] private Spring3 _leftDoorSpring = new();
    [Authored] private Spring3 _rightDoorSpring = new();

    /// <summary>The distance within which a hero opens the doors.</summary>
    [Authored] private float _range = 4;

    /// <summary>How far each door slides, in units.</summary>
    [Authored] private float _openDistance = 1.5f;
    [Authored] private EffectSoundBank? _openSound;
    [Authored] private EffectSoundBank? _closeSound;

    private Vector3 _leftDoorPosition;
    private Vector3 _rightDoorPosition;
    private bool _isOpen;

    protected override void OnBegin()
    {
        _leftDoorSpring.CurrentValue = _leftDoorSpring.Target = _leftDoorPosition = _leftDoorTransform.Position;
        _rightDoorSpring.CurrentValue = _rightDoorSpring.Target = _rightDoorPosition = _rightDoorTransform.Position;
    }

    protected override void OnFrame()
    {
        var place = Transform.Position;
        var distance = (UnitManager.Instance.GetNearestHeroPosition(place) - place).WithY(0).Magnitude;
        if (distance < _range) SetOpen(true);
        else if (distance > _range + ClosingMargin) SetOpen(false);

        var shift = Vector3.Right * (_isOpen ? _openDistance : 0);
        _leftDoorTransform.Position = _leftDoorSpring.Update(_leftDoorPosition - shift);
        _rightDoorTransform.Position = _rightDoorSpring.Update(_rightDoorPosition + shift);
    }

    private void SetOpen(bool isOpen)
    {
        if (isOpen != _isOpen) (isOpen ? _openSound : _closeSound).Play(Transform.Position);
        _isOpen = isOpen;
    }
}
