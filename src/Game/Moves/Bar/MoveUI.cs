namespace CornerOffice.Moves;

/// <summary>
/// The card for one slot of a move list. It shows the icon, the ammunition and the cooldown. The card of the move that is being played is
/// highlighted, or else the card of the next move.
/// </summary>
public sealed partial class MoveUI : UIComponent
{
    private const float FlashSeconds = 0.1f;
    private const float EnlargedScale = 1.17f;
    private const float FlashScale = 1.5f;

    /// <summary>The fill of the ammunition bar. Its parent is the bar.</summary>
    public Image ammoBar = null!;

    public GameObject unavailableX = null!;
    public Image moveImage = null!;
    public FadeInOutImage pausedBackground = null!;
    public AnimatedImage pausedImage = null!;

    /// <summary>The colour of the ammunition bar, by how full it is.</summary>
    public Gradient gradient = new((0, Color.White));

    public Gradient temporaryGradient = new((0, Color.White));
    public Color defaultBackgroundColor = Color.White;
    public Color flashingBackgroundColor = Color.Red;
    public ScaleSpringBounce bounce = null!;

    [Authored] private Image _backgroundImage = null!;
    [Authored] private Image _cooldownCounter = null!;
    [Authored, Template] private ScaleUIOvertime _pingBorderImg = null!;
    [Authored] private EffectSoundBank? _canPerformSound;
    [Authored] private EffectSoundBank? _cantPerformSound;

    [NotAuthored] public int moveIndex;

    /// <summary>Whether the card can be highlighted. It is false for abilities, which act by themselves.</summary>
    [NotAuthored] public bool canHilightMove = true;

    [NotAuthored] public bool shouldScaleOnSelect = true;

    private bool _isSecondaryMove;
    private bool _ammoBarHidden;
    private bool _moveIsActive;
    private float _flashTime;

    /// <summary>
    /// Whether the end of the last cooldown was shown. It is true at first, because a new card has no cooldown that could end.
    /// </summary>
    private bool _hasPingedCanPerform = true;

    public MoveListObject MoveList { get; private set; } = null!;
    public Player? AssociatedPlayer { get => field.OrNull(); private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Whether the card flashes, because the player wanted the move too soon.</summary>
    public bool IsFlashing => _flashTime > 0;

    /// <summary>The slot, or null if the card has no player, or if the list has become shorter.</summary>
    private MoveObject? Slot => AssociatedPlayer != null && moveIndex < MoveList.MovesCount ? MoveList.Moves[moveIndex] : null;

    private GameObject AmmoBarHolder => ammoBar.Transform.Parent!.GameObject;
    private Color PlayerColor => AssociatedPlayer!.Details.Colors.playerUIColor;
    private Color DarkPlayerColor => PlayerColor.WithValueShift(-0.5f);
    private Color RestingColor => Slot is { IsTemporary: true } ? DarkPlayerColor : defaultBackgroundColor;

    private bool IsCurrentMove
    {
        get
        {
            if (AssociatedPlayer!.VontelHero is not { Movement: var body } || MoveList.MovesCount == 0) return false;
            var index = _isSecondaryMove
                ? body.CurrentlyPerformingSecondaryMoveOrMoveIndex
                : body.CurrentlyPerformingPrimaryMoveOrMoveIndex;
            return moveIndex == MathUtils.WrapIndex(index, MoveList.MovesCount);
        }
    }

    protected override void OnCreate() => unavailableX.SetActive(false);

    protected override void OnBegin()
    {
        HideAmmoBar(_ammoBarHidden);
        SetSelectableMove();
    }

    protected override void OnFrame()
    {
        if (AssociatedPlayer == null) return;
        var slot = Slot;
        UpdateColors(slot);
        UpdateAmmoBar(slot);
        if (slot is { CoolDown: > 0 }) UpdateCoolDown(slot);
    }

    public void AssignMoveList(MoveListObject moveList, Player player, bool isSecondaryMove)
    {
        MoveList = moveList;
        AssociatedPlayer = player;
        _isSecondaryMove = isSecondaryMove;
    }

    /// <summary>Shows a slot. If the move has no icon, the one of the template stays.</summary>
    public void Show(MoveObject move)
    {
        moveIndex = move.Index;
        canHilightMove = move.HasCharacterMovementState;
        if (move.Icon != null) moveImage.Sprite = move.Icon;
        _backgroundImage.Color = RestingColor;
        move.AssignMoveUI(this);
    }

    public void SetMoveActive(bool setActive, bool force)
    {
        if (!force && setActive == _moveIsActive) return;
        _moveIsActive = setActive;
        bounce.SetTargetScale(setActive && shouldScaleOnSelect ? EnlargedScale : 1);
        if (setActive)
        {
            _backgroundImage.Color = PlayerColor;
            bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 35);
        }
        else _backgroundImage.Color = RestingColor;
    }

    /// <summary>Crosses out the card of a move if the hero has fallen, or if the move can't be played and has no cooldown.</summary>
    public void UpdateCanBePerformed()
    {
        if (AssociatedPlayer is not { } player) return;
        unavailableX.SetActive(Slot switch
        {
            null => true,
            { CharacterMovementState: { } state } slot =>
                !player.HasLivingHero || !(MoveList.CanPerformThisMove(state, moveIndex) || slot.CoolDown > 0),
            _ => false,
        });
    }

    public void HideAmmoBar(bool hideBar)
    {
        _ammoBarHidden = hideBar;
        AmmoBarHolder.SetActive(!hideBar && Slot is { MaxAmmo: > 0 });
    }

    /// <summary>
    /// Marks the card of an ability that is silenced, which means that the ability neither acts nor cools down for some seconds.
    /// </summary>
    public void PauseCooldown()
    {
        if (IsPaused) return;
        IsPaused = true;
        pausedBackground.FadeIn();
        pausedImage.Display();
    }

    public void ResumeCooldown()
    {
        if (!IsPaused) return;
        IsPaused = false;
        pausedBackground.FadeOut();
        pausedImage.Disappear();
    }

    public void PingCantPerformCooldown()
    {
        if (IsFlashing) return;
        _cantPerformSound.Play();
        _flashTime = FlashSeconds;
    }

    private void UpdateColors(MoveObject? slot)
    {
        if (IsFlashing) UpdateFlash();
        else if (canHilightMove && !UpgradeMenuContoller.IsOpen) SetMoveActive(IsCurrentMove, force: false);
        else
        {
            // The highlight comes back when the menu closes.
            if (_moveIsActive && !hasIncreased) SetMoveActive(setActive: false, force: false);
            var isMarked = slot is { IsTemporary: true } or { CoolDownMultiplier: > 1 };
            _backgroundImage.Color = isMarked ? DarkPlayerColor : defaultBackgroundColor;
        }
    }

    private void UpdateFlash()
    {
        _flashTime -= Time.Delta;
        if (!IsFlashing)
        {
            Transform.LocalScale = Vector3.One;
            _backgroundImage.Color = _moveIsActive ? PlayerColor : RestingColor;
        }
        else if (IsCurrentMove)
        {
            if (shouldScaleOnSelect) Transform.LocalScale = new(FlashScale, FlashScale, 1);
            _backgroundImage.Color = flashingBackgroundColor;
        }
    }

    private void UpdateAmmoBar(MoveObject? slot)
    {
        HideAmmoBar(_ammoBarHidden);
        if (slot is not { MaxAmmo: > 0 }) return;
        var fraction = Mathf.Clamp01((float)slot.CurrentAmmo / slot.MaxAmmo);
        ammoBar.Transform.SetFraction(fraction);
        ammoBar.Color = (slot.IsTemporary ? temporaryGradient : gradient).Evaluate(fraction);
        if (!IsMutationPending) UpdateCanBePerformed();
    }

    private void UpdateCoolDown(MoveObject slot)
    {
        var left = slot.CurrentCoolDownTime / slot.CoolDown;
        if (slot.ActivePassive is not { isPassive: true }) _cooldownCounter.FillAmount = left;
        if (left > 0) _hasPingedCanPerform = false;
        else if (!_hasPingedCanPerform && canHilightMove)
        {
            _hasPingedCanPerform = true;
            _canPerformSound.Play();
            Instantiate(_pingBorderImg, Transform);
        }
    }
}
