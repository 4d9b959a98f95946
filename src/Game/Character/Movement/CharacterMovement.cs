/*
 * Looks up the character's components when it is created, and then drives it from two callbacks.
 * OnFrame advances timers, stun and the present state for living and dead alike; after that, only
 * a living character that is not stunned chooses a state and acts on its input. The last step goes
 * to UpdateHero or, through Think, to the AI. OnPhysicsStep runs the present state's physical side
 * and the limits on jumps and throws. Nearly everything here reads fields that FindParts fills, so
 * OnCreate has to run before other code uses the character.
 */
namespace CornerOffice.Character;

/// <summary>
/// Controls a character, hero or not. It runs one movement state at a time, and chooses the next one if the present one allows it. It
/// turns the character's input into jumps and moves. Other code asks it what the character does and where it stands.
/// </summary>
public sealed partial class CharacterMovement : Behaviour
{
    [Authored] private float _movementSpeed = 10;

    /// <summary>The speed at half health or less.</summary>
    [Authored] private float _movementInjuredSpeed = 4;
    [Authored] private float _movementCrippledSpeed = 2;

    /// <summary>Whether the character dies when it gets past the side walls of the building.</summary>
    [Authored] private bool _killOutOfBounds = true;

    private CharacterInput _input = null!;
    private CharacterPhysics _physics = null!;
    private Health _health = null!;
    private Unit _unit = null!;
    private EnemyAI? _ai;
    private CharacterWeaponVisibility _weaponVisibility = null!;
    private CharacterColors _characterColors = null!;
    private AssignCharacterLayers _layers = null!;
    private HoldUpright _holdUpright = null!;
    private MaintainHeight _maintainHeight = null!;
    private LockTorsoHeight _lockTorsoHeight = null!;
    private FollowAnimationFacing? _animationFacing;
    private GuaranteeClimbingLadder? _guaranteeClimbingLadder;
    private FallingDamageCalculator _fallingDamageCalculator = null!;
    private CharacterElectrocution _electrocution = null!;
    private TalkingHead? _talkingHead;
    private CloserForce? _closerForce;

    public CharacterInput Input => _input;
    public CharacterPhysics CharacterPhysics => _physics;
    public Health Health => _health;
    public Unit Unit => _unit;
    public EnemyAI? AI => _ai;
    public CharacterWeaponVisibility WeaponVisibility => _weaponVisibility;
    public CharacterColors CharacterColors => _characterColors;
    public LockTorsoHeight LockTorsoHeight => _lockTorsoHeight;
    public FallingDamageCalculator FallingDamageCalculator => _fallingDamageCalculator;
    public CharacterElectrocution Electrocution => _electrocution;
    public TalkingHead? TalkingHead => _talkingHead;
    public CloserForce? CloserForce => _closerForce;

    /// <summary>
    /// Asks for the faction of the moment, not for a fixed kind of character. While the unit has
    /// another faction, OnFrame calls Think instead of UpdateHero, and IsPressedIntoWall leaves out
    /// the barriers.
    /// </summary>
    public bool IsHero => _unit.Faction == FactionType.Hero;
    public bool IsInAnElevator { get; set; }

    /// <summary>
    /// Being crippled is tested first, so it outweighs health. With the default values, a
    /// normalized health of 0.51 gives 10 and exactly 0.5 gives 4, but a crippled character gets 2
    /// in both cases.
    /// </summary>
    public float RunSpeed
    {
        get
        {
            if (_isCrippled) return _movementCrippledSpeed;
            return _health.NormalizedHealth > 0.5f ? _movementSpeed : _movementInjuredSpeed;
        }
    }

    protected override void OnCreate()
    {
        // Has to come first, because the lines below already use the components that it finds.
        FindParts();
        FindBodies();
        _weaponVisibility.HideAllWeapons();
        _originalXzRotationSpeed = _xzRotationSpeed;
        // Only growth counts: a scale of 1.5 gives half of ExtraHeightAtDoubleSize and a scale of
        // 2 all of it, while 1 or less gives 0.
        _extraHeight = ExtraHeightAtDoubleSize * MathF.Max(0, Transform.LocalScale.Y - 1);
        SetupMovementForCurrentLevel();
    }

    protected override void OnBegin()
    {
        DisableDamagers();
        MakeHandsSticky(false);
        CalculateFloorUsingCenterOfMass();
    }

    protected override void OnFrame()
    {
        // This stands before the return, so presses are dropped in each frame in which the menu
        // holds the input.
        if (PauseMenu.HoldsInput) ForgetPresses();
        if (PauseMenu.HoldsInput || !HasLevelStarted) return;

        TurnOnXZPlane();
        UpdateFloor();
        RunDownTimers();
        // Runs before the test of IsStunned below, so a character whose stun ends in this frame
        // can already act in it.
        UpdateStun();
        _currentMovementState?.PreUpdate(this, _input, _physics);
        // Tested after PreUpdate, so that a state which is gone by then is replaced in the same
        // frame.
        if (_currentMovementState == null) PlayIdleState(false);
        UpdateCorpse();
        ConsiderBeingLost();
        // The four buffer calls stand above the return for the dead and the stunned, so they run
        // during a stun as well.
        BufferAttackPress();
        BufferJumpPress();
        BufferDirection();
        BufferUsePress();
        if (!_health.IsAlive || IsStunned) return;

        // A state with full control is not replaced here and has to end in another way. The
        // pattern also lets a missing state through to CalculateState.
        if (_currentMovementState is not { takeFullControl: true }) CalculateState();
        HandleJumpInput();
        HandleAttackInput();
        if (IsHero) UpdateHero();
        else Think();
    }

    protected override void OnPhysicsStep()
    {
        RunCurrentState();
        HoldJump();
        LimitUpwardThrow();
    }

    protected override void OnDestroy() => _currentMovementState?.Abandon(this);

    /// <summary>
    /// Call this after OnCreate, since FindParts assigns the input again and would undo it.
    /// </summary>
    public void InitialiseWithInput(CharacterInput input)
    {
        _input = input;
        input.SetToPlayingInXYPlane(!_moveOnXZPlane);
    }

    /// <summary>
    /// With _killOutOfBounds off, no point counts as lost, however far outside it lies.
    /// </summary>
    public bool WouldBeLostAt(Vector3 point) => _killOutOfBounds && LevelLimits.IsBeside(point);

    public override string ToString() => Name;

    /// <summary>
    /// Where there is no level manager, the level counts as started; otherwise OnFrame would return
    /// early forever.
    /// </summary>
    private static bool HasLevelStarted => !LevelManager.HasInstance || LevelManager.Instance.LevelHasStarted;

    private void FindParts()
    {
        // A character without an input gets a plain one, on which nobody presses anything.
        var input = GetComponent<CharacterInput>();
        _input = input == null ? GameObject.AddComponent<CharacterInput>() : input;
        _physics = RequireComponent<CharacterPhysics>();
        _health = RequireComponent<Health>();
        _unit = RequireComponent<Unit>();
        // May be missing, so Think and PlayExitStunState test it for null before they use it.
        _ai = GetComponent<EnemyAI>();
        _weaponVisibility = RequireComponent<CharacterWeaponVisibility>();
        _characterColors = RequireComponent<CharacterColors>();
        _layers = RequireComponent<AssignCharacterLayers>();
        _guaranteeClimbingLadder = GetComponent<GuaranteeClimbingLadder>();
        _holdUpright = RequireComponentInChildren<HoldUpright>();
        _maintainHeight = RequireComponentInChildren<MaintainHeight>();
        _lockTorsoHeight = RequireComponentInChildren<LockTorsoHeight>();
        _fallingDamageCalculator = RequireComponentInChildren<FallingDamageCalculator>();
        _electrocution = RequireComponentInChildren<CharacterElectrocution>();
        _animationFacing = GetComponentInChildren<FollowAnimationFacing>();
        _talkingHead = GetComponentInChildren<TalkingHead>();
        _closerForce = GetComponentInChildren<CloserForce>();
    }

    /// <summary>
    /// A timer can end slightly below zero, so test it with "&gt; 0" and not for equality with
    /// zero.
    /// </summary>
    private void RunDownTimers()
    {
        if (_landImpactTime > 0) _landImpactTime -= Time.Delta;
        if (_ignoreDistractionsTime > 0) _ignoreDistractionsTime -= Time.Delta;
    }

    /// <summary>
    /// Whether the character is pressed into a side wall. These walls begin where the bounds end, and a fast body sinks into them for a
    /// moment.
    /// </summary>
    private bool IsPressedIntoWall => Physics.CheckSphere(Center, 0.01f, LayerMasks.Ground | (IsHero ? LayerMasks.Barrier : 0));

    private void ConsiderBeingLost()
    {
        // The physics query comes last and runs only for a living character that is already beyond
        // the limits.
        if (!_health.IsAlive || !WouldBeLostAt(Center) || IsPressedIntoWall) return;
        Log.Info($"Kill out of bounds {Name}");
        // Deals the maximum health, however much is left, and names no unit as the source.
        _health.TakeDamage(new(null, _health.MaxHealth, DamageType.OutOfBounds, null));
    }

    private void Think()
    {
        // Without a present state the AI does not run at all, just as during a state that forbids
        // thinking.
        if (_ai != null && _ai.Enabled && _currentMovementState is { canThinkDuring: true }) _ai.RunUpdate();
    }
}
