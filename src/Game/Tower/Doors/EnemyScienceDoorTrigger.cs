namespace CornerOffice.Tower;

/// <summary>The scanner of a door that opens, once and for good, for anybody but a hero.</summary>
public sealed class EnemyScienceDoorTrigger : Behaviour
{
    private const float ScanSeconds = 0.25f;
    private const float SlideSpeed = 5;

    [Authored] private Renderer _doorLight = null!;
    [Authored] private Material _greenGlow = null!;
    [Authored] private EffectSoundBank? _scanSound;
    [Authored] private EffectSoundBank? _successSound;
    [Authored] private Transform _doorTransform = null!;

    /// <summary>The depth at which the door is open.</summary>
    [Authored] private float _zDoorPosition;

    private bool _isScanning;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!_isScanning && other.GetComponentInParent<Unit>() is { Faction: not FactionType.Hero }) StartRoutine(ScanAndOpen());
    }

    private IEnumerator ScanAndOpen()
    {
        _isScanning = true;
        _scanSound.Play();
        yield return Wait.Seconds(ScanSeconds);
        _successSound.Play();
        _doorLight.SharedMaterial = _greenGlow;
        var open = _doorTransform.Position.WithZ(_zDoorPosition);
        while (_doorTransform.Position != open)
        {
            _doorTransform.Position = Vector3.MoveTowards(_doorTransform.Position, open, SlideSpeed * Time.Delta);
            yield return null;
        }
    }
}
