namespace CornerOffice.States;

/// <summary>
/// Sits on a chair or lies on a bed, held by a joint at the hips, until the character gets up. Its clip announces three steps: onto the
/// seat, toward the table, and settled.
/// </summary>
public sealed partial class SitOnChairMovementState : CharacterMovementState
{
    private const float ReturnSpeed = 1.5f;
    private const float InLaneDepth = 0.02f;
    private const float ExitGraceSeconds = 0.47f;
    private const float StepOffSeconds = 0.3f;

    /// <summary>The longest time for the way to the lane. It only matters if something is in the way.</summary>
    private const float LongestWaySeconds = 1;

    private const float ArmLoweringSeconds = 0.15f;
    private const float SnoreSeconds = 0.5f;
    private const float WakePromptSeconds = 5;

    public string exitStateName = "";

    /// <summary>Whether the character is put onto the seat at once, and needn't sit down first.</summary>
    public bool teleportToSitting;

    /// <summary>Seconds at the start in which the whole body is slowed down.</summary>
    public float slowDownTime;

    /// <summary>Whether the character can get up before it has settled.</summary>
    public bool canExitAnytime;

    /// <summary>
    /// Whether the character faces straight to the left or to the right, whichever is closer to the direction of the seat.
    /// </summary>
    public bool forceFacingDirection;

    public bool onlyPlaySoundsIfPeeing;
    public bool isLyingDownOnABed;
    public EffectSoundBank? peeLoopSoundBank;
    public EffectSoundBank? flushSoundBank;

    /// <summary>Whether only the Use button makes the character get up, and attack buttons don't.</summary>
    public bool exitWithExitButton;

    private OfficeChair? _chair;
    private EffectSoundInstance? _peeSoundInstance;
    private bool _playingSounds;
    private bool _firstStep = true;
    private bool _isExiting;
    private int _exitFrame;
    private bool _sleepPromptSpawned;
    private float _speedUpTime;
    private float _exitTime;
    private float _leftDownTime;
    private float _rightDownTime;
    private float _nextSnoreTime = 0.1f;

    /// <summary>Whether the character has left the seat, and is on the way to where the others fight.</summary>
    public bool IsGettingUp => _isExiting;

    /// <summary>Whether an attack button that is pressed in this frame only makes the character get up.</summary>
    public bool UsesAttackPress => !_isExiting || _exitFrame == Time.Frame;

    protected override IEnumerable<string> ClipNames => [fullBodyAnimationState, exitStateName];

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        StayOutOfLane(character);
        if (teleportToSitting) physics.SnapToAnimation();
        _playingSounds = !onlyPlaySoundsIfPeeing || character.CanPee;
        if (_playingSounds) _peeSoundInstance = peeLoopSoundBank.Play(character.Position);
        if (_peeSoundInstance != null) _peeSoundInstance.SetLooping(true);
        Log.Info("Start chair sit");
    }

    public override void SetChair(CharacterMovement character, OfficeChair chair)
    {
        Log.Info($"Set chair {chair != null}");
        _chair = chair;
        if (chair == null) return;
        chair.TryExitTable(forced: false);
        PassThrough(character, chair, passes: true);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_firstStep)
        {
            _firstStep = false;
            if (!teleportToSitting && forceFacingDirection && _chair != null) FaceAsSeat(character, _chair);
            if (teleportToSitting || canExitAnytime) return;
        }
        if (time <= slowDownTime) character.MultiplyVelocities(1 - 40 * Time.Delta);
        if (_isExiting)
        {
            GetUp(character, time);
            return;
        }

        if (_chair == null || (teleportToSitting && _step == Step.Approaching)) FindSeat(character, physics);
        if (_chair == null)
        {
            character.ExitState();
            return;
        }
        MoveOntoSeat(character, _chair);
        if (isSleeping) Sleep(character, time);
        if (_step == Step.Seated || canExitAnytime) HandleControls(character, input, physics, _chair, time);
    }

    public override void ExitChair(CharacterMovement character, CharacterPhysics physics, float time)
    {
        if (_isExiting) return;
        character.CalculateFacingDirection();
        if (_chair != null) _chair.TryExitTable(forced: false);
        _speedUpTime = time;
        // In levels that are seen from above, the character is pushed off the chair until this time. In all others, the character goes
        // back to the lane, and this time matters only if the way is blocked.
        _exitTime = MathF.Min(3 * time, time + (LevelManager.MovingOnXZ ? StepOffSeconds : LongestWaySeconds));
        (_isExiting, _exitFrame) = (true, Time.Frame);
        WakeUp(character);
        physics.animator.Play(exitStateName, layer: 0, normalizedTime: 0);
        physics.SetMaintainHeightOffset(-0.07f);
        LeaveSeat(character);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        Abandon(character);
        if (_playingSounds) flushSoundBank.Play(character.Position);
        base.ExitState(character, input, physics, time);
        LeaveSeat(character);
        GetClearOfFurniture.Begin(character, CollidersOf(character), _furnitureColliders);
        if (!LevelManager.MovingOnXZ) ReturnToLane(character);
    }

    public override void Abandon(CharacterMovement character)
    {
        if (_peeSoundInstance != null) _peeSoundInstance.StopAndDestroy();
        _peeSoundInstance = null;
        if (_sleepPromptSpawned) EffectsController.HideXToWakePrompt();
    }

    public override bool IsWorking() => true;

    /// <summary>
    /// Turns the character to the left or right, as the seat faces. A character on a bed lies face down, so the side where the head lies
    /// decides instead.
    /// </summary>
    private static void FaceAsSeat(CharacterMovement character, OfficeChair chair) =>
        character.ForceFacingDirection((int)Mathf.Sign(chair.ButtForward.Y < -0.9f ? chair.ButtUp.X : chair.ButtForward.X));

    private void HandleControls(CharacterMovement character, CharacterInput input, CharacterPhysics physics, OfficeChair chair, float time)
    {
        if (!canExitAnytime || time > 0.6f) physics.SetMaintainHeightComponents(on: false);
        Wave(character, character.LeftHand, character.LeftHandEnd, input.HoldingLeft() ? -1 : 0, ref _leftDownTime);
        Wave(character, character.RightHand, character.RightHandEnd, input.HoldingRight() ? 1 : 0, ref _rightDownTime);

        var wantsUp = input.PressUseFixedUpdate() || (!exitWithExitButton && input.PressPrimaryFixedUpdate());
        if (wantsUp && !chair.ShopTable) ExitChair(character, physics, time);
    }

    /// <summary>Lifts an arm to a side, -1 or 1. With 0 the arm comes down again, as if to type on a keyboard.</summary>
    private static void Wave(CharacterMovement character, Rigidbody arm, Transform fist, int side, ref float downTime)
    {
        downTime = side != 0 ? ArmLoweringSeconds : downTime - Time.Delta;
        if (downTime <= 0) return;
        var push = side != 0 ? new Vector3(0.6f * side, 1.2f, 0.2f) : new(0, -1.2f, 0.4f);
        arm.AddForceAtPosition(character.Torso.Transform.Rotation * push * (130 * Time.Delta), fist.Position, ForceMode.VelocityChange);
    }

    private void Sleep(CharacterMovement character, float time)
    {
        if (time >= _nextSnoreTime)
        {
            _nextSnoreTime += SnoreSeconds;
            EffectsController.CreateSleepZ(character.Head.Position + Vector3.Up * 0.7f);
        }
        if (_sleepPromptSpawned || time <= WakePromptSeconds || !character.IsHero) return;
        if (LevelManager.Level == null || LevelManager.Level == LevelInfo.OpenWorld) return;
        _sleepPromptSpawned = true;
        EffectsController.TryShowXToWakePrompt(character);
    }

    /// <summary>Moves back to the lane where the others fight, or a step off the chair in levels that are seen from above.</summary>
    private void GetUp(CharacterMovement character, float time)
    {
        var torso = character.Torso;
        var depth = torso.Position.Z;
        if (!LevelManager.MovingOnXZ)
            torso.AddForce(new Vector3(0, 22, (time > _speedUpTime ? 600 : 300) * -depth) * Time.Delta, ForceMode.VelocityChange);
        else if (_chair != null) torso.AddForce(_chair.Transform.Forward * (42 * Time.Delta), ForceMode.VelocityChange);
        torso.Brake(5);

        var isDone = LevelManager.MovingOnXZ ? time > _exitTime : depth < InLaneDepth || time > _exitTime + ExitGraceSeconds;
        if (isDone) character.ExitState();
    }

    /// <summary>
    /// Lets the character leave the lane. One who got up a moment ago may still be on the way back to it, and would be pulled off the seat.
    /// </summary>
    private static void StayOutOfLane(CharacterMovement character)
    {
        LerpToZPosition.Cancel(character.Torso);
        character.Torso.Constraints = RigidbodyConstraints.None;
    }

    private static void ReturnToLane(CharacterMovement character)
    {
        if (character.IsWalkingOnXZPlane) character.SetMovingOnXZPlane(onXZ: false, Vector3.Right * character.FacingDirection);

        // The pull toward the lane must not carry the character out of the open front of the building.
        var torso = character.Torso;
        if (torso.Velocity.Z < 0) character.AddVelocityToAllBodies(Vector3.Forward * -torso.Velocity.Z);
        if (torso.GetComponent<LerpToZPosition>() == null) torso.GameObject.AddComponent<LerpToZPosition>().SetSpeed(ReturnSpeed);
    }
}
