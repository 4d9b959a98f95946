namespace CornerOffice.Tower;

/// <summary>
/// Reports a prop's place to the <see cref="BreakableObjectRememberer"/> as soon as physics can move the prop, and can fly the prop back
/// there.
/// </summary>
public sealed class MemoryOfBreakableObject : Behaviour
{
    /// <summary>
    /// How long every prop flies. Props that are brought back together must arrive together, because some stand on others.
    /// </summary>
    private const float FlightSeconds = 1;

    /// <summary>The template from which the prop is created again after it was destroyed.</summary>
    [Authored, Template] private MemoryOfBreakableObject? _prefab;

    private Rigidbody _rigidbody = null!;
    private Collider[] _colliders = [];
    private Vector3 _startPosition, _targetPosition;
    private Quaternion _startRotation, _targetRotation;
    private float _restoreCounter;
    private bool _isRestoring;
    private bool _hasHome;
    private bool _madeMemory;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnBegin()
    {
        if (!_isRestoring) SetHome(Transform.Position, Transform.Rotation);
    }

    protected override void OnFrame()
    {
        if (_isRestoring) FlyHome();
        else if (!_rigidbody.IsKinematic) MakeMemory();
    }

    /// <summary>Reports the place when the prop is disabled. This is also called when the prop is destroyed.</summary>
    protected override void OnDisable() => MakeMemory();

    /// <summary>Makes the prop fly to a place, where physics can move it again. If the prop orbits a hero, it stops doing so.</summary>
    public void Restore(Vector3 position, Quaternion rotation)
    {
        Log.Info($"restore! {position}");
        if (GetComponent<IsDebris>() is { IsFloating: true } debris) debris.DropDebris();
        GameObject.SetActive(true);
        _isRestoring = true;
        _restoreCounter = 0;
        _colliders = GetComponentsInChildren<Collider>();
        _colliders.SetEnabled(false);
        SetHome(position, rotation);

        _startRotation = _madeMemory ? Transform.Rotation : rotation * Random.Rotation;
        _startPosition = Transform.Position;
        _rigidbody.IsKinematic = true;
    }

    private void SetHome(Vector3 position, Quaternion rotation)
    {
        (_targetPosition, _targetRotation) = (position, rotation);
        _hasHome = true;
    }

    private void MakeMemory()
    {
        if (_madeMemory || !_hasHome) return;
        _madeMemory = true;
        if (!BreakableObjectRememberer.HasInstance) return;
        BreakableObjectRememberer.Instance.AddMemory(_prefab, this, _targetPosition, _targetRotation, Transform.LossyScale, parent: null);
    }

    /// <summary>Moves the prop toward its place. It rises fast at first, and moves sideways mostly at the end.</summary>
    private void FlyHome()
    {
        _restoreCounter += Time.Delta;
        var progress = Mathf.Clamp01(_restoreCounter / FlightSeconds);
        var height = Mathf.Lerp(_startPosition.Y, _targetPosition.Y, MathF.Pow(progress, 0.25f));
        Transform.Position = Vector3.Lerp(_startPosition, _targetPosition, progress * progress).WithY(height);
        Transform.Rotation = Quaternion.Lerp(_startRotation, _targetRotation, progress * progress);
        if (progress < 1) return;

        _colliders.SetEnabled(true);
        _rigidbody.IsKinematic = false;
        _isRestoring = _madeMemory = false;
    }
}
