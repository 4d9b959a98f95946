namespace CornerOffice.Character;

/// <summary>
/// Lets a body keep part of its speed while the game is slowed, so that a fight stays lively. F7 and F8 disable and enable it for all
/// bodies.
/// </summary>
public sealed class BoostAtLowTimeScale : Behaviour
{
    [PerRun] public static bool isActive = true;

    /// <summary>Has no effect, because the solver works equally hard for all bodies.</summary>
    public int extraSolverSteps;

    [Authored] private float _boostVerticalM = 1;
    [Authored] private Animator? _animator;

    private Rigidbody _rigidbody = null!;
    private CharacterMovement _character = null!;
    private bool _isSlowMo;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _character = RequireComponentInParent<CharacterMovement>();
    }

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.F7)) Switch(false, "Turn off slow mo boost");
        if (Input.WasPressed(Key.F8)) Switch(true, "Turn on slow mo boost");
    }

    protected override void OnPhysicsStep()
    {
        if (!isActive) return;
        var isSlowMo = TimeManager.HasInstance && TimeManager.Instance.IsSlowMo && !_character.IsStunned && !_character.IsDodging();
        if (isSlowMo != _isSlowMo) Pace(isSlowMo);
        if (isSlowMo) Boost();
    }

    private static void Switch(bool active, string message)
    {
        isActive = active;
        Log.Info(message);
    }

    private void Pace(bool isSlowMo)
    {
        _isSlowMo = isSlowMo;
        if (_animator != null) _animator.Speed = isSlowMo ? 1.2f : 1;
    }

    /// <summary>
    /// Moves this body further, in proportion to the speed of the torso. If each body used its own speed, the limbs of a turning
    /// character would leave their joints. The solver would pull them back, which would make the character turn faster and faster.
    /// </summary>
    private void Boost()
    {
        var speed = _character.Torso.Velocity;
        speed.Y *= _boostVerticalM;
        Transform.Position += speed * (Time.Delta * 0.7f);
        Transform.Rotate(_rigidbody.AngularVelocity * (Time.Delta * 3));
    }
}
