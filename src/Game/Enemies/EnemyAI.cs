using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Enemies;

/// <summary>The AI of a character that no player controls. Its current state holds buttons as a player would.</summary>
public sealed partial class EnemyAI : Behaviour
{
    /// <summary>
    /// The height below which a character counts as being on the ground floors: in the cellar, or on one of the first two storeys above the
    /// street.
    /// </summary>
    private const float GroundFloorsHeight = 8;

    // The states. These assets are shared by all characters of a kind, and each character runs copies of them.
    [Authored] private EnemyAIState _idleAIState = null!;
    [Authored] private EnemyAIState? _suspiciousAIState;
    [Authored] private EnemyAIState _agressiveAIState = null!;
    [Authored] private EnemyAIState? _workingAIState;
    [Authored] private EnemyAIState _attackAIState = null!;

    [Authored] private bool _startOffWorkingAtComputer;

    /// <summary>Whether the character leaves its desk by itself.</summary>
    [Authored] private bool _getUpFromWorking = true;

    /// <summary>How near somebody must come for the character to leave its desk, in units.</summary>
    public float getUpFromWorkDistance = 8;

    /// <summary>How fast the character types, as a factor.</summary>
    [Authored] private float _workSpeedM = 1;

    /// <summary>Seconds between seeing a target on a patrol and attacking it. Friends who were called can come in this time.</summary>
    public float patrolWaitTime = 1.6f;

    private EnemyAIState? _currentState;
    private Unit _unit = null!;
    private CharacterMovement _movement = null!;
    private AIAttention? _aiAttention;
    private float _pauseTime;
    private bool _justHoldLeft;

    public Unit Unit => _unit;
    public CharacterMovement Movement => _movement;

    /// <summary>Whether the character is in a level that is seen from above.</summary>
    public bool MoveOnXZPlane { get; private set; }

    public bool IsIdle => IsInstanceOf(_idleAIState);
    public bool IsSuspicious => IsInstanceOf(_suspiciousAIState);
    public bool IsAgressive => IsInstanceOf(_agressiveAIState);
    public bool IsWorking => _currentState is EnemyWorkingState;
    public bool WillGetUpFromWorking => _getUpFromWorking;
    public float WorkSpeedM => _workSpeedM;

    /// <summary>The time at which the current charge began. Negative while the character isn't charging.</summary>
    public float LastChargeTime { get; internal set; } = -2;

    /// <summary>The side that the character faced at first, or to which it was sent: 1 for right, -1 for left.</summary>
    public int OriginalXYFacingDirection { get; private set; }

    /// <summary>
    /// Whether the character may climb ladders. False while a part of its body is covered in glue. No AI state reads it, so the character
    /// climbs all the same.
    /// </summary>
    public bool CanClimbLadders { get; private set; } = true;

    /// <summary>
    /// True if the character is still alive 5 seconds after the time of the room's last wave has run out. Nothing in the game reads it.
    /// </summary>
    public bool CanPatrol { get; private set; }

    public bool CanAttentionBeAttracted => _aiAttention != null;

    internal bool IsOnGroundFloors => _movement.Torso.WorldCenterOfMass.Y < GroundFloorsHeight;

    protected override void OnCreate()
    {
        _unit = RequireComponent<Unit>();
        _movement = RequireComponent<CharacterMovement>();
        _seeker = GetComponent<PathSeeker>();
        _aiAttention = GetComponent<AIAttention>();
    }

    protected override void OnBegin()
    {
        MoveOnXZPlane = _movement.IsWalkingOnXZPlane;
        // The code that created the character may already have set a state.
        if (_startOffWorkingAtComputer) TransitionTo(_workingAIState);
        else if (_currentState is null) TransitionTo(_idleAIState);
        ConsiderSpawningCashToDrop();
        if (OriginalXYFacingDirection == 0) OriginalXYFacingDirection = _movement.FacingDirection;
    }

    protected override void OnFrame()
    {
        if (_pauseTime > 0) _pauseTime -= Time.Delta;
        if (_panicDelay > 0) WaitToPanic();
    }

    /// <summary>
    /// Updates the current state. <see cref="CharacterMovement"/> calls this in every frame in which the character can think. Without a
    /// <see cref="UnitManager"/> it does nothing.
    /// </summary>
    public void RunUpdate()
    {
        if (_currentState is not { } state || !UnitManager.HasInstance) return;
        state.UpdateState(this);
        if (IsDisturbed) TransitionTo(_suspiciousAIState);
    }

    /// <summary>Returns the buttons that the character holds in a level that is seen from the side.</summary>
    public void GetInput(out EnemyButtons buttons)
    {
        buttons = default;
        if (_justHoldLeft) buttons.Left = true;
        else if (!IsHeldBack && _currentState is { } state) state.GetInput(this, ref buttons);
    }

    /// <summary>Returns the buttons that the character holds in a level that is seen from above.</summary>
    public void GetXZInput(out EnemyButtons buttons)
    {
        buttons = default;
        if (_justHoldLeft) buttons.XZDirection = Vector3.Left;
        else if (!IsHeldBack && _currentState is { } state) state.GetXZInput(this, ref buttons);
    }

    /// <summary>Releases all buttons for some seconds.</summary>
    public void PauseInput(float duration) => _pauseTime = duration;

    /// <summary>Makes the character go to the left from now on, and do nothing else.</summary>
    public void SetJustHoldLeftTrue() => _justHoldLeft = true;

    /// <summary>Makes the character leave its desk. Has no effect in levels that are seen from above.</summary>
    public void TryStopWorking()
    {
        if (LevelManager.MovingOnXZ) return;
        _movement.CurrentMovementState?.ExitChair(_movement, _movement.CharacterPhysics, _movement.CurrentMovementStateTimer);
    }

    public void SetCanPatrol(bool canPatrol) => CanPatrol = canPatrol;
    public void SetMoveOnXZPlane(bool onXZ) => MoveOnXZPlane = onXZ;
    public void SetOriginalXYFacingDirection(int direction) => OriginalXYFacingDirection = direction;
    public void SetAblilityToClimblLadders(bool ability) => CanClimbLadders = ability;

    /// <summary>Returns whether the character hears a noise, and the noise that it notices most.</summary>
    public bool IsAttentionBeingAttracted([NotNullWhen(true)] out AIAttentionAttractor? attractor)
    {
        attractor = null;
        return _aiAttention != null && _aiAttention.AttentionIsBeingAttracted(out attractor);
    }

    /// <summary>
    /// Whether all buttons are released. They are also released while players read their promotion cards: time still runs slowly then,
    /// but players should find the fight as they left it.
    /// </summary>
    private bool IsHeldBack => _pauseTime > 0 || UpgradeMenuContoller.IsOpen;

    private bool IsDisturbed => _suspiciousAIState is not null && _targetUnit == null && IsIdle && IsAttentionBeingAttracted(out _);

    private bool IsInstanceOf(EnemyAIState? asset) => asset is not null && _currentState is { } state && state.prefab == asset;

    /// <summary>Gives lunch money to one in four characters, if the company has a cafeteria.</summary>
    private void ConsiderSpawningCashToDrop()
    {
        if (GameSettings.AppInfo.IsExhibitionBuild || !ExpansionData.Cafeteria.IsOwned || !RandomUtils.Chance(0.25f)) return;
        if (GetComponent<DropMoneyWithHealth>() != null) return;
        GameObject.AddComponent<DropMoneyWithHealth>().SetDollarBillsOwned(Random.Range(2, 4));
    }
}
