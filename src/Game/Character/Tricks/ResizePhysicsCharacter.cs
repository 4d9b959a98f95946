namespace CornerOffice.Character;

/// <summary>Makes a whole character larger or smaller for a while. A larger one stands higher, is stronger and hits harder.</summary>
public sealed class ResizePhysicsCharacter : Behaviour
{
    /// <summary>How many seconds before the end the character starts to return to its usual size.</summary>
    private const float ReturnSeconds = 0.3f;

    private const float SizesPerSecond = 1.5f;
    private const int DamagePerGrowth = 4;

    [Authored] private bool _extraDamageFromSize = true;

    private readonly List<(Transform body, Vector3 scale)> _bodies = [];
    private CharacterMovement _character = null!;
    private bool _isResized;
    private float _resizeTime;
    private float _initialSize;
    private float _currentSize;
    private float _targetSize;
    private float _ownExtraHeight;
    private int _resizeCount;

    public bool IsOversized { get; private set; }
    public bool IsDownsized { get; private set; }

    protected override void OnCreate()
    {
        _character = RequireComponent<CharacterMovement>();
        _initialSize = _currentSize = _targetSize = Transform.LocalScale.X;
    }

    protected override void OnPhysicsStep()
    {
        if (!_isResized) return;
        _resizeTime -= Time.Delta;
        var isReturning = _resizeTime <= ReturnSeconds;
        var wanted = isReturning ? _initialSize : _targetSize;
        if (_currentSize != wanted) SetSize(Mathf.MoveTowards(_currentSize, wanted, SizesPerSecond * _initialSize * Time.Delta));
        if (!isReturning || _currentSize != _initialSize) return;

        _isResized = IsOversized = IsDownsized = false;
        _resizeCount = 0;
    }

    /// <summary>Adds an amount to the present size, for a number of seconds from now.</summary>
    public void Resize(float amount, float time)
    {
        if (!_isResized) RecordBodies();
        _isResized = true;
        _resizeTime = time;
        _targetSize = _currentSize + amount;
        if (amount == 0) return;

        IsOversized = amount > 0;
        IsDownsized = amount < 0;
        _resizeCount += Math.Sign(amount);
    }

    public int GetExtraDamage()
    {
        if (!_extraDamageFromSize) return 0;
        return _resizeCount > 0 ? _resizeCount * DamagePerGrowth : _resizeCount;
    }

    /// <summary>
    /// Stores the sizes that the bodies have before the character is resized. They are stored anew for each resizing, because a passive may
    /// have made the head bigger since the last one.
    /// </summary>
    private void RecordBodies()
    {
        _ownExtraHeight = _character.ExtraHeight;
        _bodies.Clear();
        foreach (var body in GetComponentsInChildren<Rigidbody>(true))
            if (body.Transform.Parent == Transform) _bodies.Add((body.Transform, body.Transform.LocalScale));
        Log.Info($" joints  {_bodies.Count}");
    }

    /// <summary>Sets the size. Colliders and joints follow the scale of their bodies.</summary>
    private void SetSize(float size)
    {
        _currentSize = size;
        var extra = size - _initialSize;
        _character.SetExtraHeight(_ownExtraHeight + extra);
        _character.CharacterPhysics.SetExtraMaintainHeightHeight(extra);
        _character.CharacterPhysics.SetExtraStrength(extra > 0 ? 2 * extra : extra);
        foreach (var (body, scale) in _bodies)
            if (body != null) body.LocalScale = scale * (size / _initialSize);
    }
}
