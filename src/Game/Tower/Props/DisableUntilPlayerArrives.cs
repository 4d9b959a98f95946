namespace CornerOffice.Tower;

/// <summary>Keeps objects disabled until a hero has reached this storey.</summary>
public sealed class DisableUntilPlayerArrives : Behaviour
{
    private const float LookSeconds = 0.12f;
    private const float SlowestPush = 0.5f;

    /// <summary>How many storeys above this one a hero must be to enable the objects.</summary>
    public int offsetFloor;

    [Authored] private GameObject[] _disabledObjects = [];

    /// <summary>The velocity that characters get when they are enabled.</summary>
    [Authored] private Vector3 _addVelocityToCharacters;

    private float _lookCounter;
    private int _floor;

    protected override void OnBegin()
    {
        _floor = FloorHolder.StoreyOfGroundAt(Transform.Position.Y);
        _disabledObjects.SetActive(false);
    }

    protected override void OnFrame()
    {
        _lookCounter += Time.Delta;
        if (_lookCounter < LookSeconds) return;
        _lookCounter -= LookSeconds;
        if (!UnitManager.Instance.HasHeroReached(_floor + offsetFloor)) return;
        foreach (var sleeper in _disabledObjects)
            if (sleeper != null) Wake(sleeper);
        Enabled = false;
    }

    private void Wake(GameObject sleeper)
    {
        sleeper.SetActive(true);
        if (_addVelocityToCharacters.Magnitude > SlowestPush && sleeper.TryGetComponent<CharacterMovement>(out var character))
            character.AddVelocityToAllBodies(_addVelocityToCharacters);
    }
}
