namespace CornerOffice.Character;

/// <summary>
/// Lets a body keep part of its speed while the game is slowed, so that a fight stays lively. F7 and F8 switch it off and
/// on for all.
/// </summary>
public sealed class BoostAtLowTimeScale : Behaviour
{
    [PerRun] public static bool isActive = true;

    /// <summary>Authored for bodies that must not give way. The solver works as hard for all bodies, so it changes nothing.</summary>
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
    /// All bodies go the torso's way. Moved each its own way, the limbs of a turning figure would leave their joints, and
    /// the solver, in pulling them back, would wind the turn up without end.
    /// </summary>
    private void Boost()
    {
        var speed = _character.Torso.Velocity;
        speed.Y *= _boostVerticalM;
        Transform.Position += speed * (Time.Delta * 0.7f);
        Transform.Rotate(_rigidbody.AngularVelocity * (Time.Delta * 3));
    }
}
