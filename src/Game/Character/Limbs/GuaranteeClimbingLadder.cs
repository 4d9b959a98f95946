namespace CornerOffice.Character;

/// <summary>
/// Helps a character that leaps off the top of a ladder to get through the platform above. It lifts the character, and keeps the arms from
/// getting caught.
/// </summary>
public sealed class GuaranteeClimbingLadder : Behaviour
{
    private const float LongestHelp = 1;

    [Authored] private float _minimumYSpeed = 10;
    [Authored] private float _liftTorsoLerp = 20;
    [Authored] private float _liftTorsoLerpTargetExtra = 5;
    [Authored] private float _liftLegsForce = 10;
    [Authored] private Transform _leftLegEnd = null!;
    [Authored] private Transform _rightLegEnd = null!;
    [Authored] private Transform _leftArmEnd = null!;
    [Authored] private Transform _rightArmEnd = null!;

    private CharacterMovement _movement = null!;
    private CharacterPhysics _physics = null!;
    private float _timeLeft;
    private bool _disableArmsAgain;
    private bool _leftArmWaits;
    private bool _rightArmWaits;

    public bool IsTurnedOn => _timeLeft > 0;

    protected override void OnCreate()
    {
        _movement = RequireComponent<CharacterMovement>();
        _physics = RequireComponent<CharacterPhysics>();
    }

    protected override void OnPhysicsStep()
    {
        if (IsTurnedOn) Help();
        if (_leftArmWaits && IsFree(_leftArmEnd))
        {
            _leftArmWaits = false;
            _physics.SetLeftArmColliders(true);
        }
        if (_rightArmWaits && IsFree(_rightArmEnd))
        {
            _rightArmWaits = false;
            _physics.SetRightArmColliders(true);
        }
    }

    public void TurnOn()
    {
        (_timeLeft, _disableArmsAgain) = (LongestHelp, true);
        (_leftArmWaits, _rightArmWaits) = (false, false);
        _physics.SetArmColliders(false);
    }

    private void Help()
    {
        // The end of a climb enables the arms. If a climb has ended since TurnOn, the arms are disabled again here.
        if (_disableArmsAgain) _physics.SetArmColliders(false);
        _disableArmsAgain = false;

        _timeLeft -= Time.Delta;
        if (_timeLeft <= 0 || !IsBelowPlatform()) TurnOff();
        else Lift();
    }

    private void Lift()
    {
        var torso = _movement.Torso;
        var speed = torso.Velocity.Y;
        if (speed >= _minimumYSpeed) return;

        torso.Velocity = torso.Velocity.WithY(Mathf.Lerp(speed, _minimumYSpeed + _liftTorsoLerpTargetExtra, Time.Delta * _liftTorsoLerp));
        _movement.LeftLeg.AddForce(Vector3.Up * (_liftLegsForce * Time.Delta), ForceMode.VelocityChange);
        _movement.RightLeg.AddForce(Vector3.Up * (_liftLegsForce * Time.Delta), ForceMode.VelocityChange);
    }

    /// <summary>
    /// Ends the help. While the character climbs, its arms stay disabled. If it doesn't climb, each arm is enabled as soon as it isn't
    /// inside a wall.
    /// </summary>
    private void TurnOff()
    {
        _timeLeft = 0;
        _leftArmWaits = _rightArmWaits = !_movement.IsClimbingLadder();
    }

    private bool IsBelowPlatform() =>
        Physics.Raycast(_leftLegEnd.Position, Vector3.Up, 3, LayerMasks.OneWayPlatform)
        || Physics.Raycast(_rightLegEnd.Position, Vector3.Up, 3, LayerMasks.OneWayPlatform)
        || Physics.CheckSphere(_leftLegEnd.Position.WithZ(0), 0.03f, LayerMasks.OneWayPlatform)
        || Physics.CheckSphere(_rightLegEnd.Position.WithZ(0), 0.04f, LayerMasks.OneWayPlatform);

    private bool IsFree(Transform arm) => !Physics.CheckSphere(arm.Position, 0.05f, LayerMasks.Ground);
}
