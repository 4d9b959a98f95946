namespace CornerOffice.Tower;

/// <summary>A goat that wriggles and hops. It kicks in panic while an ability holds it in the air.</summary>
public sealed class GoatWriggleWhileFloating : Behaviour
{
    private const float CalmPace = 0.6f, CalmTorqueM = 0.66f;
    private static readonly Vector3 _hopPoint = new(0, 0.1f, 0.06f);

    [Authored] private IsDebris _isDebris = null!;
    [Authored] private ConfigurableJoint[] _joints = [];

    /// <summary>Seconds between two kicks while the goat floats. On the ground it moves more slowly.</summary>
    [Authored] private float _wriggleRate = 0.2f;
    [Authored] private float _wriggleTorque = 30;
    [Authored] private EffectSoundBank? _goatPanicSound;

    private Rigidbody _rigidbody = null!;
    private int _wriggleIndex;
    private float _wriggleCounter;
    private bool _isWriggling;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnFrame()
    {
        if (_isDebris.IsFloating && !_isWriggling) _goatPanicSound.Play(Transform.Position);
        _isWriggling = _isDebris.IsFloating;

        _wriggleCounter += Time.Delta * (_isWriggling ? 1 : CalmPace);
        if (_wriggleCounter < _wriggleRate) return;
        _wriggleCounter -= _wriggleRate;
        Wriggle();
    }

    private void Wriggle()
    {
        _wriggleIndex++;
        var torque = _wriggleTorque * (_isWriggling ? 1 : CalmTorqueM);
        for (var i = 0; i < _joints.Length; i++)
            AddTorqueForTime.AddRelativeTorque(_joints[i].GameObject, Axis.X, (_wriggleIndex + i) % 2 == 1 ? torque : -torque, time: 0.1f);
        if (!_isWriggling) _rigidbody.AddForceAtPosition(Vector3.Up * 0.4f, Transform.TransformPoint(_hopPoint), ForceMode.VelocityChange);
    }
}
