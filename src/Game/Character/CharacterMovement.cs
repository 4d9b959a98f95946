/*
 * Drives a ragdoll figure as a small state machine. Callers ask for a change through the public
 * methods, and Begin carries it out: it restarts the clock, plays the clip and sets the physics
 * strengths for the new state. Each physics step then advances the clock, applies the forces of
 * the current state and returns timed states to Standing.
 */
namespace CornerOffice.Character;

/// <summary>Steers a figure: it faces, runs, stops, punches, falls and gets up as it is told.</summary>
public sealed partial class CharacterMovement : Behaviour
{
    /// <summary>
    /// The order matters: comparisons with Lying separate the states on the feet, before it, from
    /// those in which Run and Punch are refused.
    /// </summary>
    private enum Doing
    {
        Standing,
        Running,
        Punching,
        Lying,
        GettingUp,
    }

    private const float StartRate = 12;
    private const float StopRate = 24;
    private const float BrakeTime = 0.25f;
    private const float StopLead = 0.03f;
    private const float WindUpTime = 0.07f;
    private const float PunchTime = 0.35f;
    private const float LeverTime = 0.4f;
    private const float LeverForce = 200;
    private const float RiseTime = 0.4f;

    public float runSpeed = 10;
    public float punchSpeed = 23;

    [Authored] private Rigidbody _torso = null!;
    [Authored] private Rigidbody _leftArm = null!;
    [Authored] private Rigidbody _rightArm = null!;
    [Authored] private Animator _skeleton = null!;

    private CharacterPhysics _physics = null!;
    private Doing _doing;
    private float _since;
    private float _direction;
    private bool _liesOnFace;

    /// <summary>1 to the right, -1 to the left.</summary>
    public int FacingDirection { get; private set; } = 1;

    /// <summary>
    /// Already false while the figure is getting up, although it can't run or punch yet.
    /// </summary>
    public bool IsDown => _doing == Doing.Lying;

    protected override void OnCreate() => _physics = RequireComponent<CharacterPhysics>();

    protected override void OnBegin() => Begin(Doing.Standing, "Idle");

    protected override void OnPhysicsStep()
    {
        _since += Time.Delta;
        if (_doing == Doing.Lying) return;
        if (_doing == Doing.GettingUp) GetUpright();
        if (_doing == Doing.Punching && _since > WindUpTime) SwingFist();
        // Standing still steers the speed for the first 0.25 seconds, which brakes a run. After
        // that the torso's speed is left alone.
        if (_doing != Doing.Standing || _since < BrakeTime) KeepPace();
        if (_since > LengthOf(_doing)) Begin(Doing.Standing, "Idle");
    }

    public void Face(int direction) => FacingDirection = direction;

    /// <summary>To the right, to the left, or nowhere.</summary>
    public void Run(int direction)
    {
        // A figure that is down or getting up neither runs nor turns. During a punch the direction
        // and facing do change, but the punch goes on.
        if (_doing >= Doing.Lying) direction = 0;
        _direction = direction;
        if (direction != 0) Face(direction);
        if (direction != 0 && _doing == Doing.Standing) Begin(Doing.Running, "Run");
        if (direction == 0 && _doing == Doing.Running) Stop();
    }

    public void Punch()
    {
        // A punch during a punch starts it again, wind-up included.
        if (_doing < Doing.Lying) Begin(Doing.Punching, "PunchRight");
    }

    /// <summary>Lets go of every joint.</summary>
    public void KnockDown() => Begin(Doing.Lying, "Death");

    public void GetUp()
    {
        if (_doing != Doing.Lying) return;
        // Decided once, before the torso turns, so that the clip and the lever agree throughout.
        _liesOnFace = _torso.Transform.Forward.Y < 0.33f;
        Begin(Doing.GettingUp, _liesOnFace ? "GetUpFront" : "GetUpBack");
    }

    public void TumbleFromStanding() => KnockDown();

    private void Begin(Doing doing, string clip)
    {
        (_doing, _since) = (doing, 0);
        _skeleton.Play(clip, 0, 0);
        _physics.strengthM = doing == Doing.Lying ? 0.008f : 1;
        _physics.SetHoldUprightForce(doing < Doing.Lying ? 1 : 0);
        _physics.SetFacingForceM(doing == Doing.Lying ? 0 : 1);
        _physics.SetMaintainHeightComponents(doing < Doing.Lying);
        _physics.SetLegCorrection(doing == Doing.Standing);
        _physics.SetAdjustFacingAngleTowardsCamera(0.25f);
    }

    private static float LengthOf(Doing doing) => doing switch
    {
        Doing.Punching => PunchTime,
        Doing.GettingUp => LeverTime + RiseTime,
        _ => float.PositiveInfinity,
    };

    /// <summary>Comes to stand a little ahead, where the speed leads.</summary>
    private void Stop()
    {
        Begin(Doing.Standing, "Idle");
        // Must follow Begin, which sets the leg correction without a place. At a speed of 10 the
        // place is 0.3 ahead of the torso.
        _physics.SetLegCorrection(true, _torso.Position.X + _torso.Velocity.X * StopLead);
    }

    private void KeepPace()
    {
        var speed = _torso.Velocity;
        var rate = _direction == 0 ? StopRate : StartRate;
        // Closes a share of the gap per step. With steps of 0.02 seconds, a start from rest gains
        // 0.24 of 10, so 2.4.
        speed.X += (runSpeed * _direction - speed.X) * Mathf.Clamp01(rate * Time.Delta);
        _torso.Velocity = speed;
    }

    private void SwingFist()
    {
        // True only in the first step after the wind-up: the fist gets its full speed at once, and
        // later steps merely pull it back towards that speed.
        if (_since - Time.Delta <= WindUpTime) _rightArm.Velocity = new(punchSpeed * FacingDirection, 0, 0);
        Push(_rightArm, punchSpeed, 14);
        Push(_leftArm, -punchSpeed, 9);

        void Push(Rigidbody arm, float speed, float rate) =>
            arm.Velocity += (new Vector3(speed * FacingDirection, 0, 0) - arm.Velocity) * (rate * Time.Delta);
    }

    /// <summary>Levers the torso up, then holds it.</summary>
    private void GetUpright()
    {
        if (_since > LeverTime)
        {
            // From the floor to the feet bit by bit, or the hover would throw the figure into the air.
            _physics.SetMaintainHeightOffset(Mathf.Lerp(-0.7f, 0, (_since - LeverTime) / RiseTime));
            _physics.SetMaintainHeightComponents(true);
            _physics.SetHoldUprightForce(1);
            return;
        }
        // The end that is pushed up is the one at the figure's back if it lies on its face. The
        // other end is pushed down a little less, so the torso turns and also lifts slightly.
        var rising = _liesOnFace ? Vector3.Back : Vector3.Forward;
        Lever(rising, 1.2f);
        Lever(-rising, -1);

        void Lever(Vector3 end, float force) =>
            _torso.AddForceAtPosition(Vector3.Up * (force * LeverForce * Time.Delta), _torso.Transform.TransformPoint(end), ForceMode.VelocityChange);
    }
}
