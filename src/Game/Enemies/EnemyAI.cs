using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Enemies;

/// <summary>
/// The brain of a character that no player leads. It never moves the body: it has one frame of mind at a time, which holds
/// buttons as a player would, and the body obeys those.
/// </summary>
public sealed partial class EnemyAI : Behaviour
{
    /// <summary>Below the third storey a body counts as down on the ground floors.</summary>
    private const float GroundFloorsHeight = 8;

    // The frames of mind. Assets are shared by all characters of a kind; what runs is an instance.
    [Authored] private EnemyAIState _idleAIState = null!;
    [Authored] private EnemyAIState? _suspiciousAIState;
    [Authored] private EnemyAIState _agressiveAIState = null!;
    [Authored] private EnemyAIState? _workingAIState;
    [Authored] private EnemyAIState _attackAIState = null!;

    [Authored] private bool _startOffWorkingAtComputer;

    /// <summary>Whether it leaves its desk by itself, and how near somebody must come.</summary>
    [Authored] private bool _getUpFromWorking = true;
    public float getUpFromWorkDistance = 8;

    [Authored] private float _workSpeedM = 1;

    /// <summary>How long it stays where it is on its rounds.</summary>
    public float patrolWaitTime = 1.6f;

    private EnemyAIState? _currentState;
    private Unit _unit = null!;
    private CharacterMovement _movement = null!;
    private AIAttention? _aiAttention;
    private float _pauseTime;
    private bool _justHoldLeft;
    private bool _tryStopWorking;

    public Unit Unit => _unit;
    public CharacterMovement Movement => _movement;

    /// <summary>Whether it plays in a level seen from above. Its body tells it.</summary>
    public bool MoveOnXZPlane { get; private set; }

    public bool IsIdle => IsInstanceOf(_idleAIState);
    public bool IsSuspicious => IsInstanceOf(_suspiciousAIState);
    public bool IsAgressive => IsInstanceOf(_agressiveAIState);
    public bool IsWorking => _currentState is EnemyWorkingState;
    public bool WillGetUpFromWorking => _getUpFromWorking;
    public float WorkSpeedM => _workSpeedM;

    /// <summary>When the charge that is on began; -1 after one.</summary>
    public float LastChargeTime { get; internal set; } = -2;

    /// <summary>The side it looked to at first, or was sent to: 1 to the right, -1 to the left.</summary>
    public int OriginalXYFacingDirection { get; private set; }

    /// <summary>Sticking limbs take this away for a while.</summary>
    public bool CanClimbLadders { get; private set; } = true;

    /// <summary>The waves of its room are over.</summary>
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
        // The code that made it may have sent it somewhere already.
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
    /// One thought. The body calls this in every frame in which its character can think. Where nobody knows who is there,
    /// there is nothing to think about.
    /// </summary>
    public void RunUpdate()
    {
        if (_currentState is not { } state || !UnitManager.HasInstance) return;
        state.UpdateState(this);
        if (IsDisturbed) TransitionTo(_suspiciousAIState);
    }

    /// <summary>What it holds in a level seen from the side.</summary>
    public void GetInput(out EnemyButtons buttons)
    {
        buttons = default;
        if (_tryStopWorking) _tryStopWorking = buttons.Primary = buttons.Melee = _movement.IsBusyWorking();
        if (_justHoldLeft) buttons.Left = true;
        else if (!IsHeldBack && _currentState is { } state) state.GetInput(this, ref buttons);
    }

    /// <summary>What it holds in a level seen from above.</summary>
    public void GetXZInput(out EnemyButtons buttons)
    {
        buttons = default;
        if (_justHoldLeft) buttons.XZDirection = Vector3.Left;
        else if (!IsHeldBack && _currentState is { } state) state.GetXZInput(this, ref buttons);
    }

    /// <summary>Wants nothing for so many seconds from now.</summary>
    public void PauseInput(float duration) => _pauseTime = duration;

    /// <summary>From now on it only ever goes to the left.</summary>
    public void SetJustHoldLeftTrue() => _justHoldLeft = true;

    /// <summary>Asks it to leave its desk.</summary>
    public void TryStopWorking() => _tryStopWorking = true;

    public void SetCanPatrol(bool canPatrol) => CanPatrol = canPatrol;
    public void SetMoveOnXZPlane(bool onXZ) => MoveOnXZPlane = onXZ;
    public void SetOriginalXYFacingDirection(int direction) => OriginalXYFacingDirection = direction;
    public void SetAblilityToClimblLadders(bool ability) => CanClimbLadders = ability;

    /// <summary>The noise that it minds most.</summary>
    public bool IsAttentionBeingAttracted([NotNullWhen(true)] out AIAttentionAttractor? attractor)
    {
        attractor = null;
        return _aiAttention != null && _aiAttention.AttentionIsBeingAttracted(out attractor);
    }

    /// <summary>Time goes on a little while a promotion's cards are read, and the reader should find the fight as it was.</summary>
    private bool IsHeldBack => _pauseTime > 0 || UpgradeMenuContoller.IsOpen;

    private bool IsDisturbed => _suspiciousAIState is not null && _targetUnit == null && IsIdle && IsAttentionBeingAttracted(out _);

    private bool IsInstanceOf(EnemyAIState? asset) => asset is not null && _currentState is { } state && state.prefab == asset;

    /// <summary>In a company with a cafeteria, one in four carries lunch money.</summary>
    private void ConsiderSpawningCashToDrop()
    {
        if (GameSettings.AppInfo.IsExhibitionBuild || !ExpansionData.Cafeteria.IsOwned || !RandomUtils.Chance(0.25f)) return;
        if (GetComponent<DropMoneyWithHealth>() != null) return;
        GameObject.AddComponent<DropMoneyWithHealth>().SetDollarBillsOwned(Random.Range(2, 4));
    }
}
