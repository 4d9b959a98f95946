namespace CornerOffice.Abilities;

/// <summary>
/// The meter for the main player's special move, which any player can fire. Hits fill the meter. If the special has a movement state, the
/// meter fills over the cooldown of that state instead. If the player has no special move, firing slows time.
/// </summary>
public sealed partial class SpecialAbilities : SingletonBehaviour<SpecialAbilities>
{
    private const float SharePerBlow = 0.1f;
    private const float FlashSeconds = 0.2f;
    private const float SecondsBetweenFirings = 0.4f;
    private const float ConfirmationSeconds = 0.2f;
    private const float WaitingAlpha = 0.35f;

    public Text specialPercentage = null!;
    public Text readyToUseText = null!;
    public Text slowDownText = null!;

    /// <summary>How full the meter is, from 0 to 1.</summary>
    [NotAuthored] public float specialAbilityAmount;

    /// <summary>
    /// Whether the meter is full. It stays true during the slow motion that emptied the meter, so that the meter doesn't fill meanwhile.
    /// </summary>
    [NotAuthored] public bool canUse;

    /// <summary>The name of the special move. It stands beside the percentage, to tell players what the percentage means.</summary>
    [Authored] private Text _nameText = null!;

    /// <summary>The buttons that fire the special move, for each player with a living hero.</summary>
    [Authored] private Text _buttons = null!;

    /// <summary>The text for the special's name when several play, with {0} for the name.</summary>
    [Authored] private LocalisedString _everybodysName = new();

    [Authored] private Image _specialMoveIcon = null!;

    /// <summary>The cover over the icon. It gets smaller as the meter fills.</summary>
    [Authored] private Image _specialMoveCooldownImage = null!;

    [Authored] private InputResponseAnimation _inputResponseAnimation = null!;
    [Authored] private CanvasGroup _group = null!;

    private Color _color;
    private Vector2 _textPosition;
    private int _shownPercent = -1;
    private float _currentAmt;
    private float _flashTime;
    private float _specialMovementCooldown;
    private float _lastTimeSpecialPressed;
    private bool _checkIfSpecialPlayed;
    private bool _isHidden;
    private PlayerInput? _firer;

    /// <summary>The hero who sat when the special move was fired. The move begins when this hero has got up.</summary>
    private CharacterMovement? _heroGettingUp;

    /// <summary>Whether the meter is on, so that it fills and can be fired.</summary>
    public static bool IsOn => HasInstance && Instance.GameObject.ActiveSelf;

    /// <summary>The main player's special move, or null if firing only slows time.</summary>
    public SpecialAbilityMovementState? SpecialAbilityMovementState { get; private set; }

    private CharacterMovementState? SpecialMove => SpecialAbilityMovementState?.movementState;

    /// <summary>
    /// Whether the meter can't be fired at the moment. In an elevator it would be wasted. A special with a movement state is played by
    /// the main player's hero, so it waits until there is one, and until a shop lets the hero get up.
    /// </summary>
    private bool IsWaitingForHero => MainHero is { IsInAnElevator: true }
        || (SpecialMove is not null && MainHero is null or { SittingOnChair.ShopTable: true });

    private static CharacterMovement? MainHero => PlayerManager.Main is { HasLivingHero: true } main ? main.VontelHero!.Movement : null;

    protected override void OnBegin()
    {
        // A press counts as a success if the meter is full, or if it is empty, because the press may just have emptied it.
        _inputResponseAnimation.InputCheckMethod = () => specialAbilityAmount is 0 or 1;
        _buttons.Readers = Text.PlayersInScene;
        _color = specialPercentage.Color;
        _textPosition = specialPercentage.RectTransform.AnchoredPosition;
        var startsFull = TryTakeSpecial() && LevelManager.HasFacilityRules;
        UpdateAbilityBar(startsFull ? 1 : 0);
        ShowLabels();
        SwitchOnWhereOffered();
    }

    protected override void OnFrame()
    {
        // The meter is hidden during a promotion, since the cards' descriptions need its corner.
        if (_isHidden || UpgradeMenuContoller.IsOpen) _group.Alpha = 0;
        else _group.Alpha = IsWaitingForHero ? WaitingAlpha : 1;
        _buttons.GameObject.SetActive(PlayerManager.AnyPlayersAlive());
        if (PauseMenu.IsPaused || UpgradeMenuContoller.IsOpen) return;
        if (SpecialAbilityMovementState is null && TryTakeSpecial()) UpdateAbilityBar(1);
        if (IsFired()) Fire();
        else if (_heroGettingUp != null && _heroGettingUp == MainHero && !IsWaitingForHero) UseSpecialMoveAbility();
        Flash();
        if (SpecialMove is { } move && !canUse) CoolDown(move);
        if (_checkIfSpecialPlayed && Time.Now - _lastTimeSpecialPressed > ConfirmationSeconds) ConfirmSpecialMove();
    }

    /// <summary>
    /// Returns the input with which a hero's move is aimed. Releasing the button on this input ends the aiming. For the special move, it is
    /// the input of the player who fired the move, although the main player's hero plays it.
    /// </summary>
    public static CharacterInput FindAimer(CharacterMovement hero) =>
        HasInstance && Instance._firer != null && hero == MainHero && hero.IsCurrentlyPlaying(Instance.SpecialMove)
            ? Instance._firer
            : hero.Input;

    /// <summary>
    /// Fills the meter a little, in modes where hits fill it. Called when a unit that isn't a hero was hurt, and when an enemy died.
    /// </summary>
    public static void CountBlow()
    {
        if (HasInstance && LevelManager.Level is { earnSpecialAbilityThrough: EarnSpecialAbilityThrough.EnemyHits })
            Instance.UpdateAbilityBar(SharePerBlow);
    }

    /// <summary>Shows or hides the meter. A hidden meter still fills and can be fired.</summary>
    public void SetVisible(bool visibleState) => _isHidden = !visibleState;

    /// <summary>
    /// Returns whether the current mode has the meter. In modes that sell expansions, it comes with one of them.
    /// </summary>
    /// <param name="special">The main player's special move, or null if firing would only slow time.</param>
    public static bool IsOffered(SpecialAbilityMovementState? special)
    {
        var isAllowed = LevelManager.Level is not { expansions.Count: > 0 } level
            || GameSaveDataController.GetLevelData(level)?.HasExpansion(ExpansionData.TimeManagement) != false;
        var canFill = LevelManager.Level is not { earnSpecialAbilityThrough: EarnSpecialAbilityThrough.Experience } || special is not null;
        return isAllowed && canFill && LevelManager.Level is not { hasSecondaryMoveButton: true };
    }

    /// <summary>Turns the meter on where it is offered, and off elsewhere. A meter that is off neither fills nor fires.</summary>
    public void SwitchOnWhereOffered() => GameObject.SetActive(IsOffered(PlayerManager.Main?.Abilities.GetSpecialMove()));

    public void UpdateAbilityBar(float increaseAmt)
    {
        if (!GameObject.ActiveSelf) return;
        if (!canUse) specialAbilityAmount += increaseAmt;
        CheckBar();
        ShowLevel();
    }

    public void CheckBar()
    {
        if (specialAbilityAmount < 1) return;
        specialAbilityAmount = 1;
        canUse = true;
        ShowLabels();
    }

    /// <summary>Lets an empty meter fill again.</summary>
    public void ResetAbility()
    {
        if (specialAbilityAmount < 1) canUse = false;
        ShowLabels();
    }

    /// <summary>
    /// Plays the special move. A hero who sits gets up first, since seats stand behind the lane where the others fight. The meter isn't
    /// emptied until the move has been played for a moment.
    /// </summary>
    public void UseSpecialMoveAbility()
    {
        _heroGettingUp = null;
        if (MainHero is not { } hero || SpecialMove is not { } move) return;
        if (hero.CurrentMovementState is SitOnChairMovementState seat)
        {
            seat.ExitChair(hero, hero.CharacterPhysics, hero.CurrentMovementStateTimer);
            _heroGettingUp = hero;
            return;
        }
        hero.FaceWhereWanted();
        if (!hero.PlayMovementState(move, forceInterrupt: true)) return;
        _lastTimeSpecialPressed = Time.Now;
        _checkIfSpecialPlayed = true;
    }

    private bool TryTakeSpecial()
    {
        if (PlayerManager.Main?.Abilities.GetSpecialMove() is not { } special) return false;
        SpecialAbilityMovementState = special;
        readyToUseText.Value = special.movementName;
        if (SpecialMove?.icon is { } icon) _specialMoveIcon.Sprite = icon;
        return true;
    }

    private bool IsFired() =>
        canUse && specialAbilityAmount >= 1 && !IsWaitingForHero && Time.Now - _lastTimeSpecialPressed > SecondsBetweenFirings
        && PlayerInput.AnyPlayerPressesSecondaryFire(mustBeAlive: true, gamePadOnly: false, keyboardOnly: false);

    private void Fire()
    {
        _firer = PlayerManager.AllPlayers.First(static player => player.HasLivingHero && player.Input.PressSecondary()).Input;
        if (SpecialAbilityMovementState is { clearEmbeddedObjects: true }) MainHero?.Health.RemoveEmbeddedObjects();
        else UseSpecialMoveAbility();
        if (SpecialAbilityMovementState is null or { slowDownTime: true } && TryStartSlowMotion()) Empty();
    }

    private void CoolDown(CharacterMovementState move)
    {
        _specialMovementCooldown += Time.Delta;
        specialAbilityAmount = move.coolDownTime > 0 ? Mathf.Clamp01(_specialMovementCooldown / move.coolDownTime) : 1;

        // The cooldown fills the meter a little in every frame. The meter must not flash each time.
        _currentAmt = specialAbilityAmount;
        UpdateAbilityBar(0);
    }

    private void ConfirmSpecialMove()
    {
        _checkIfSpecialPlayed = false;
        if (MainHero is not { } hero) return;
        if (hero.CurrentAdditiveMovementState?.prefab == SpecialMove) Log.Info("The additive movement state is playing fine!");
        else if (!hero.IsCurrentlyPlaying(SpecialMove)) return;
        _lastTimeSpecialPressed = Time.Now;
        _specialMovementCooldown = 0;
        Empty();
        ResetAbility();
    }

    private void Empty()
    {
        specialAbilityAmount = 0;
        UpdateAbilityBar(0);
    }

    private void Flash()
    {
        if (specialAbilityAmount > _currentAmt) _flashTime = FlashSeconds;
        _currentAmt = specialAbilityAmount;
        if (_flashTime <= 0) return;

        _flashTime = MathF.Max(0, _flashTime - Time.Delta);
        var strength = 2 * _flashTime;
        specialPercentage.Color = _color + new Color(strength, strength, strength, strength);
        var pace = specialAbilityAmount * 0.5f + 1;
        var shake = new Vector2(MathF.Sin(pace * Time.Now * 22), MathF.Sin(pace * Time.Now * 24)) * (pace * strength * 8);
        specialPercentage.RectTransform.AnchoredPosition = specialAbilityAmount > 0 ? _textPosition + shake : _textPosition;
    }

    private void ShowLevel()
    {
        _specialMoveCooldownImage.FillAmount = 1 - specialAbilityAmount;
        var percent = (int)MathF.Round(specialAbilityAmount * 100);
        if (percent != _shownPercent) specialPercentage.Value = $"{percent}%";
        _shownPercent = percent;
    }

    private void ShowLabels()
    {
        slowDownText.GameObject.SetActive(IsInSlowMo);
        readyToUseText.GameObject.SetActive(!IsInSlowMo && canUse);
        specialPercentage.GameObject.SetActive(!IsInSlowMo && !canUse);
        var name = readyToUseText.Value;
        _nameText.Value = PlayerManager.PlayerCount > 1 ? string.Format(_everybodysName.Localise(), name) : name;
    }
}
