namespace CornerOffice.Tower;

/// <summary>A prop of which a share can be opened. What it holds hangs on its light, and appears with it.</summary>
public sealed class BonusChest : Behaviour, IUsable
{
    private const float LightUpSeconds = 0.25f;

    /// <summary>All props add their chance to it, so that the chests among them are spread evenly. Below 0 until the first.</summary>
    [PerRun] private static float _pseudoRandomCount = -1;

    [Authored] private float _chanceOfExisting = 0.1f;
    [Authored] private bool _testTrigger;
    [Authored] private Rigidbody _mainRigidbody = null!;

    /// <summary>The lid's hinge, and where it turns to.</summary>
    [Authored] private ConfigurableJoint _joint = null!;
    [Authored] private Vector3 _targetRotation;

    [Authored] private Light _light = null!;

    /// <summary>The spot through which heroes open it.</summary>
    [Authored] private GameObject _triggerObject = null!;

    private float _lightIntensity;
    private bool _hasOpened;

    protected override void OnBegin()
    {
        _lightIntensity = _light.Intensity;
        if (!DrawChest()) _triggerObject.SetActive(false);
        else
            _mainRigidbody.Constraints |=
                RigidbodyConstraints.FreezePositionZ | RigidbodyConstraints.FreezeRotationX | RigidbodyConstraints.FreezeRotationZ;
    }

    protected override void OnFrame()
    {
        if (_testTrigger && !_hasOpened) Open();
    }

    public void Use(CharacterMovement character) => Open();
    public bool CanUse() => !_hasOpened;

    private bool DrawChest()
    {
        if (_pseudoRandomCount < 0) _pseudoRandomCount = Random.Value;
        _pseudoRandomCount += _chanceOfExisting;
        if (_pseudoRandomCount < 1) return false;
        _pseudoRandomCount--;
        return true;
    }

    private void Open()
    {
        _hasOpened = true;
        _light.Intensity = 0;
        _light.GameObject.SetActive(true);
        _joint.TargetRotation = Quaternion.Euler(_targetRotation);
        _triggerObject.SetActive(false);
        Tween.Run(this, LightUpSeconds, share => _light.Intensity = share * _lightIntensity);
    }
}
