namespace CornerOffice.Tower;

/// <summary>
/// The scanner of a door that opens for everybody but heroes, and then stays open. With <c>_unstaffedRange</c>, it also opens for heroes
/// once no staff are left nearby.
/// </summary>
public sealed class EnemyScienceDoorTrigger : Behaviour
{
    private const float ScanSeconds = 0.25f;
    private const float SlideSpeed = 5;
    private const float HalfScanHeight = 1.7f;

    [Authored] private Renderer _doorLight = null!;
    [Authored] private Material _greenGlow = null!;
    [Authored] private EffectSoundBank? _scanSound;
    [Authored] private EffectSoundBank? _successSound;
    [Authored] private Transform _doorTransform = null!;

    /// <summary>The z position of the open door.</summary>
    [Authored] private float _zDoorPosition;

    /// <summary>
    /// If no staff are left within this distance, the door opens for a hero, who would otherwise be shut out forever. 0 turns this off.
    /// </summary>
    [Authored] private float _unstaffedRange;

    private bool _isScanning;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!_isScanning && other.GetComponentInParent<Unit>() is { Faction: not FactionType.Hero }) StartRoutine(ScanAndOpen());
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (_isScanning || _unstaffedRange <= 0 || other.GetComponentInParent<Unit>() is not { Faction: FactionType.Hero }) return;
        if (!HasStaffNear()) StartRoutine(ScanAndOpen());
    }

    private bool HasStaffNear()
    {
        var center = Transform.Position.PlusY(HalfScanHeight);
        var halfExtents = new Vector3(_unstaffedRange, HalfScanHeight, HalfScanHeight);
        foreach (var collider in Surroundings.InBox(center, halfExtents, Quaternion.Identity, LayerMasks.Characters))
            if (collider.GetComponentInParent<Unit>() is { Faction: not FactionType.Hero, Health.IsAlive: true }) return true;
        return false;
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
