namespace CornerOffice.Tower;

/// <summary>
/// A prop that is sometimes a chest, which heroes can open. What the chest holds is attached to its light, and appears together with it.
/// </summary>
public sealed class BonusChest : Behaviour, IUsable
{
    private const float LightUpSeconds = 0.25f;

    /// <summary>
    /// Decides which props are chests, and spreads the chests evenly. Each prop adds its chance. When the sum reaches 1, the prop is a
    /// chest, and 1 is subtracted. The first prop replaces the -1 with a random start.
    /// </summary>
    [PerRun] private static float _pseudoRandomCount = -1;

    /// <summary>The fraction of these props that are chests, from 0 to 1.</summary>
    [Authored] private float _chanceOfExisting = 0.1f;

    /// <summary>Opens the chest at once, for tests.</summary>
    [Authored] private bool _testTrigger;
    [Authored] private Rigidbody _mainRigidbody = null!;

    /// <summary>The hinge of the lid.</summary>
    [Authored] private ConfigurableJoint _joint = null!;

    /// <summary>The rotation of the open lid, in degrees.</summary>
    [Authored] private Vector3 _targetRotation;

    [Authored] private Light _light = null!;

    /// <summary>
    /// The object through which heroes open the chest. It is disabled if the prop isn't a chest, and once the chest is open.
    /// </summary>
    [Authored] private GameObject _triggerObject = null!;

    private float _lightIntensity;
    private bool _hasOpened;

    protected override void OnBegin()
    {
        _lightIntensity = _light.Intensity;
        // Custom games have no review, which would pay out the cash.
        if (CustomGameManager.HasInstance || !DrawChest()) _triggerObject.SetActive(false);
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
