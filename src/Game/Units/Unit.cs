namespace CornerOffice.Units;

/// <summary>The public data of a character: its faction, its position, its components, and the player who controls it.</summary>
public sealed class Unit : Behaviour
{
    /// <summary>
    /// For this many seconds before a change of sides ends, the unit's colours blink. They warn players who rely on the unit.
    /// </summary>
    private const float WaveringSeconds = 1.6f;
    private const float SecondsBetweenWavers = 0.2f;

    [Authored] private FactionType _factionType;
    [Authored] private bool _isBoss;

    /// <summary>Whether the searches of <see cref="UnitManager"/> can find this unit.</summary>
    [Authored] private bool _registerToLevel = true;

    private float _factionSwitchTime;

    public FactionType Faction => _factionType;
    public FactionType OriginalFaction { get; private set; }
    public bool IsBoss => _isBoss;

    /// <summary>Whether a move may make the unit change sides, or control it from afar.</summary>
    public bool CanBeMindControlled => !_isBoss || LevelManager.Level is { bossesCanBeMindControlled: true };

    public bool RegisterToLevel => _registerToLevel && HasBody;

    /// <summary>
    /// Whether the unit has a <see cref="CharacterMovement"/>. A unit without one can be hurt and die, but it doesn't react, and the
    /// <see cref="UnitManager"/> doesn't list it.
    /// </summary>
    public bool HasBody => Movement is not null;

    public CharacterMovement Movement { get; private set; } = null!;
    public Health Health { get; private set; } = null!;
    public SendAnimationMessages? AnimationMessages { get; private set; }
    public PlayerInput? PlayerInput { get; private set; }
    public Hero? Hero { get; private set; }
    public EnemyAI? AI { get; private set; }
    public TalkingHead? TalkingHead { get; private set; }
    public Player? ControllingPlayer { get => field.OrNull(); private set; }

    /// <summary>The index of the player who controls the unit. The first player has 0, and so has a unit without a player.</summary>
    public int ControllingPlayerIndex => ControllingPlayer == null ? 0 : ControllingPlayer.Details.PlayerIndex;

    /// <summary>The middle of the torso, from which most distances are measured.</summary>
    public Vector3 Position => HasBody ? Movement.Torso.WorldCenterOfMass : Transform.Position;

    /// <summary>The middle of the head, from which the unit looks.</summary>
    public Vector3 HeadPosition => HasBody ? Movement.Head.WorldCenterOfMass : Transform.Position;

    /// <summary>
    /// The position at which the unit is drawn in this frame. The camera, and everything that is drawn beside a body, must use it, or
    /// they judder. Game rules use <see cref="Position"/>.
    /// </summary>
    public Vector3 SeenPosition => HasBody ? Movement.Torso.SeenCenterOfMass : Transform.Position;

    /// <summary>The position at which the unit's head is drawn in this frame. See <see cref="SeenPosition"/>.</summary>
    public Vector3 SeenHeadPosition => HasBody ? Movement.Head.SeenCenterOfMass : Transform.Position;

    public float X => Movement.Position.X;

    /// <summary>The number of the storey on which the unit stands.</summary>
    public int Floor => Movement.Floor;

    protected override void OnCreate()
    {
        OriginalFaction = _factionType;
        Movement = GetComponent<CharacterMovement>()!;
        Health = RequireComponent<Health>();
        AI = GetComponent<EnemyAI>();
        Hero = GetComponent<Hero>();
        PlayerInput = GetComponent<PlayerInput>();
        AnimationMessages = GetComponentInChildren<SendAnimationMessages>(true);
        TalkingHead = GetComponentInChildren<TalkingHead>(true);
    }

    protected override void OnEnable()
    {
        var manager = UnitManager.FindInstance();
        if (!RegisterToLevel || manager == null) return;
        if (Health.IsAlive) manager.RegisterUnit(this);
        else manager.AddCorpse(this);
    }

    protected override void OnFrame()
    {
        if (_factionSwitchTime <= 0) return;
        _factionSwitchTime -= Time.Delta;
        if (_factionSwitchTime > 0)
        {
            if (_factionSwitchTime < WaveringSeconds) Waver();
            return;
        }
        if (OriginalFaction == FactionType.Enemy) ActivePassiveManager.TriggerReturnToEnemyPassive(this);
        ChangeFaction(OriginalFaction);
    }

    protected override void OnDisable()
    {
        if (!RegisterToLevel || !UnitManager.HasInstance) return;
        UnitManager.Instance.RemoveUnit(this);
        UnitManager.Instance.RemoveCorpse(this);
    }

    /// <summary>Makes the player control this character.</summary>
    public void AssignControllingPlayer(Player playerToAssign)
    {
        ControllingPlayer = playerToAssign;
        PlayerInput = playerToAssign.Input;
        Movement.InitialiseWithInput(PlayerInput);
    }

    /// <summary>Makes the unit change sides for some seconds, or until an earlier change would have ended, whichever is later.</summary>
    public void AssignNewFaction(FactionType newFaction, float duration)
    {
        _factionSwitchTime = MathF.Max(duration, _factionSwitchTime);
        ChangeFaction(newFaction);
        if (AI != null) AI.ClearEnemyTarget();
        if (HasBody) Movement.WeaponVisibility.CurrentWeapon?.StopTargetting();
    }

    /// <summary>Makes the unit change sides for good.</summary>
    public void AssignOriginalFaction(FactionType originalFaction)
    {
        _factionType = OriginalFaction = originalFaction;
        if (_registerToLevel && UnitManager.HasInstance) UnitManager.Instance.FileAnew(this);
        Movement.CharacterColors.AssignColors(this);
    }

    /// <summary>Returns the layers of the bodies that this unit may hit.</summary>
    public int GetEnemyFactionLayerMask(bool friendlyFireOn) => _factionType switch
    {
        _ when friendlyFireOn => LayerMasks.Characters,
        FactionType.Neutral => LayerMasks.Characters,
        FactionType.Enemy => LayerMasks.Player,
        FactionType.Hero => LayerMasks.Enemy,
        _ => 0,
    };

    /// <summary>Makes the unit blink between the colours of its own side and of its current one.</summary>
    private void Waver()
    {
        if (!HasBody || !Health.IsAlive) return;
        var wearsOwnColors = (int)(_factionSwitchTime / SecondsBetweenWavers) % 2 == 1;
        Movement.CharacterColors.Wear(wearsOwnColors ? OriginalFaction : _factionType);
    }

    private void ChangeFaction(FactionType faction)
    {
        _factionType = faction;
        if (!HasBody) return;
        Movement.CharacterColors.AssignColors(this);
        Movement.CharacterColors.Flash();
    }
}
