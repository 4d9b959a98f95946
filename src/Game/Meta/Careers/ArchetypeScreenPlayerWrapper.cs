namespace CornerOffice.Meta;

/// <summary>A player's page about the career under their cursor: its name, and what it can do at the start.</summary>
public sealed class ArchetypeScreenPlayerWrapper : UIComponent
{
    private const float WidestPage = 760;
    private const float NarrowestPage = 460;
    private const float UsualHeight = 1080;
    private const float MaxMagnification = 1.2f;
    private const float Gap = 20;

    public CanvasGroup mainWrapper = null!;
    public Text archetypeName = null!;
    public Text archetypeDescription = null!;
    public Transform movesParent = null!;
    public GameObject passivesWrapper = null!;
    public Text passiveName = null!;
    public Image passiveIcon = null!;
    public GameObject activePassivesWrapper = null!;
    public Transform activePassiveParent = null!;
    public Text activePassiveDescription = null!;
    public GameObject specialAbilitiesWrapper = null!;
    public Transform specialAbilitiesParent = null!;
    public Text specialAbilitiesDescription = null!;

    /// <summary>The template of a frame with a move's icon.</summary>
    [Authored, Template] private Image _emptyMoveIcon = null!;

    /// <summary>The heading. It takes the player's colour.</summary>
    [Authored] private Image _heading = null!;

    /// <summary>The text that says how careers are unlocked.</summary>
    [Authored] private Text _lockedAdvice = null!;

    /// <summary>The advice for a locked career for which <see cref="LockedCareer.Advise"/> returns null.</summary>
    [Authored] private LocalisedString _usualAdvice = new();

    /// <summary>The signature that is shown once the player has decided and waits for the others.</summary>
    [Authored] private GameObject _signature = null!;

    /// <summary>The special of careers that have none of their own: the meter slows time.</summary>
    [Authored] private SpecialAbilityMovementState _slowMotion = null!;

    /// <summary>The picture of specials without a move, which slow time. The meter shows the same picture.</summary>
    [Authored] private Sprite _slowMotionIcon = null!;

    [Authored] private HeroModel _model = null!;

    /// <summary>The names of the moves, below their pictures and in the same order.</summary>
    [Authored] private Text _moveNames = null!;

    /// <summary>
    /// What the ability does. In levels where abilities act by themselves, nothing else tells the player before the first promotion.
    /// </summary>
    [Authored] private Text _abilityAction = null!;

    private readonly List<Image> _icons = [];
    private IEnumerator? _fadeRoutine;

    public Player? AssociatedPlayer { get => field.OrNull(); private set; }
    public OfficeArchitype? ArchetypeDisplaying { get; private set; }

    protected override void OnLateFrame()
    {
        if (AssociatedPlayer is not { } player) return;
        var room = HudSeats.Place(RectTransform, PlayerManager.AllPlayers.IndexOf(player)) - Gap;

        // A narrow window makes texts small, but leaves unused height, so the page is enlarged.
        var height = ((RectTransform)Transform.Parent!).Height;
        var magnification = MathF.Max(1, MathF.Min(MaxMagnification, MathF.Min(height / UsualHeight, room / NarrowestPage)));
        if (Transform.LocalScale.X != magnification) Transform.LocalScale = Vector3.One * magnification;
        var width = MathF.Min(WidestPage, room / magnification);
        if (RectTransform.Width != width) RectTransform.Width = width;
        _signature.SetActive(player.Abilities.HasArchetypeAssigned);
    }

    public void AssignPlayer(Player? player)
    {
        AssociatedPlayer = player;
        if (player != null) _heading.Color = player.Details.Colors.playerUIColor;
    }

    public void SetActive(bool setActive, bool animate)
    {
        var fade = MiscUtils.Fade(mainWrapper, setActive ? 1 : 0, animate ? 0.3f : 0);
        StartRoutine(RoutineUtils.Assign(this, ref _fadeRoutine, fade));
    }

    public void SetArchetypeSelected(OfficeArchitype? selectedArchitype, string archetypePrefix)
    {
        ArchetypeDisplaying = selectedArchitype;
        SetActive(selectedArchitype is not null, animate: true);
        if (selectedArchitype is not { } archetype) return;

        ClearUI();
        var isPlayable = ArchetypeManager.ArchetypeIsPlayable(archetype);
        if (isPlayable) Describe(archetypePrefix + archetype.nameKey.Localise(), archetype.descriptionKey.Localise());
        else Describe(LocalisationManager.LocaliseKey("Career Locked"), LocalisationManager.LocaliseKey("Career Not Unlocked"));
        _lockedAdvice.GameObject.SetActive(!isPlayable);
        if (!isPlayable) _lockedAdvice.Value = LockedCareer.Advise(archetype) ?? _usualAdvice.Localise();
        foreach (var move in archetype.startingMoves) AddMoveImage(move.icon, movesParent);
        _moveNames.Value = string.Join('\n', archetype.startingMoves.Select(static move => $"<b>{move.LocalisedName}</b>  {move.Summary}"));
        if (LevelManager.Level is { hasActivePassivesList: true }) ShowAbilities(archetype.startingActivePassives);
        else if (archetype.startingPassives is [var first, ..]) ShowPassive(DescribeAll(archetype.startingPassives), first.passiveIcon);
        if (archetype.specialAbility is { } special) ShowSpecial(special);
        else if (SpecialAbilities.IsOffered(special: null)) ShowSpecial(_slowMotion);
        _model.Show(archetype, isLocked: !isPlayable);
    }

    public void ClearUI()
    {
        foreach (var frame in _icons)
        {
            frame.GameObject.SetActive(false);
            Destroy(frame.GameObject);
        }
        _icons.Clear();
        passivesWrapper.SetActive(false);
        activePassivesWrapper.SetActive(false);
        specialAbilitiesWrapper.SetActive(false);
    }

    /// <summary>Adds a frame with a picture. Without a picture, the frame keeps the one of its template.</summary>
    public void AddMoveImage(Sprite? imageToAdd, Transform parent)
    {
        var frame = Instantiate(_emptyMoveIcon, parent);
        if (imageToAdd != null) frame.Transform.GetChild(0).RequireComponent<Image>().Sprite = imageToAdd;
        _icons.Add(frame);
    }

    private void Describe(string name, string description)
    {
        archetypeName.Value = name;
        archetypeDescription.Value = description;
    }

    private void ShowAbilities(List<ActivePassiveData> abilities)
    {
        var passive = abilities.Find(static ability => ability.isPassive);
        if (passive is not null) ShowPassive($"<b>{passive.DisplayName}</b>", passive.icon);
        foreach (var ability in abilities.Where(ability => ability != passive))
        {
            activePassivesWrapper.SetActive(true);
            activePassiveDescription.Value = $"<b>{ability.DisplayName}</b>";
            _abilityAction.Value = Texts.Get(ability.description);
            AddMoveImage(ability.icon, activePassiveParent);
        }
    }

    private static string DescribeAll(List<PassiveData> passives) =>
        string.Join('\n', passives.Select(static passive => $"<b>{passive.nameKey.Localise()}</b>\n{passive.ShortDescription}"));

    private void ShowPassive(string name, Sprite? icon)
    {
        passivesWrapper.SetActive(true);
        passiveName.Value = name;
        passiveIcon.Sprite = icon;
        passiveIcon.Enabled = icon != null;
    }

    private void ShowSpecial(SpecialAbilityMovementState special)
    {
        specialAbilitiesWrapper.SetActive(true);
        if (PlayerManager.Main is { } main && AssociatedPlayer != main)
        {
            // All players use the special ability of the main player's career. So the page of another player says that only the main
            // player's choice counts.
            var condition = string.Format(LocalisationManager.LocaliseKey("Career Special Shared"), main.Details.Sign);
            specialAbilitiesDescription.Value = $"<b>{special.LocalisedName}</b>\n{condition}";
            return;
        }
        var description = $"<b>{special.LocalisedName}</b>\n{special.ShortDescription}";
        var expansion = ExpansionData.TimeManagement;
        var isBought = LevelManager.Level is not { } level || !level.expansions.Contains(expansion) || expansion.IsOwned;
        specialAbilitiesDescription.Value = isBought
            ? description
            : $"{description}\n{string.Format(LocalisationManager.LocaliseKey("Career Special Needs"), expansion.nameKey.Localise())}";
        AddMoveImage(special.movementState is { } move ? move.icon : _slowMotionIcon, specialAbilitiesParent);
    }
}
