namespace CornerOffice.Meta;

/// <summary>A player's page about the career under their cursor: its name, and what it can do at the start.</summary>
public sealed class ArchetypeScreenPlayerWrapper : UIComponent
{
    private const float WidestPage = 760;
    private const float NarrowestPage = 460;

    private const float NarrowestHeroRoom = 440;
    private const float WidestHeroRoom = 640;

    /// <summary>
    /// Where the hero stands in their room, from 0 (left) to 1. Heroes wave with the arm on the left, so they need more room there.
    /// </summary>
    private const float HeroPlace = 0.68f;

    private const float UsualHeight = 1080;
    private const float MaxMagnification = 1.2f;
    private const float Gap = 12;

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

    /// <summary>The template of a line about a move. The move's icon is added to the line's first child.</summary>
    [Authored, Template] private Row _moveLine = null!;

    private readonly List<Component> _added = [];
    private string _prefix = "";
    private IEnumerator? _fadeRoutine;

    public Player? AssociatedPlayer { get => field.OrNull(); private set; }
    public OfficeArchitype? ArchetypeDisplaying { get; private set; }

    /// <summary>Whether the page is beside the hero, and not below.</summary>
    public bool IsBesideHero { get; private set; }

    /// <summary>The width that the page leaves for the hero.</summary>
    public float RoomForHero { get; private set; }

    /// <summary>The height of the page's upper edge, from the lower edge of the screen.</summary>
    public float UpperEdge => RectTransform.AnchoredPosition.Y + RectTransform.Height * Transform.LocalScale.Y;

    protected override void OnLateFrame()
    {
        if (AssociatedPlayer is not { } player) return;
        TakeSeat();
        _signature.SetActive(player.Abilities.HasArchetypeAssigned);
    }

    /// <summary>
    /// Places the page in its player's part of the screen, beside the hero if that part is wide enough for both. Otherwise the page takes
    /// the whole width, below the hero.
    /// </summary>
    public void TakeSeat()
    {
        var room = HudSeats.Place(RectTransform, PlayerManager.AllPlayers.IndexOf(AssociatedPlayer!)) - Gap;

        // A narrow window makes texts small, but leaves unused height, so the page is enlarged.
        var screen = (RectTransform)Transform.Parent!;
        var magnification = MathF.Max(1, MathF.Min(MaxMagnification, MathF.Min(screen.Height / UsualHeight, room / NarrowestPage)));
        if (Transform.LocalScale.X != magnification) Transform.LocalScale = Vector3.One * magnification;
        var roomBeside = room - NarrowestPage * magnification;
        IsBesideHero = roomBeside >= NarrowestHeroRoom;
        RoomForHero = IsBesideHero ? MathF.Min(roomBeside, WidestHeroRoom) : room / 2 / HeroPlace;
        var width = IsBesideHero ? MathF.Min(WidestPage * magnification, room - RoomForHero) : room;
        if (RectTransform.Width != width / magnification) RectTransform.Width = width / magnification;
        var place = RectTransform.AnchoredPosition with { X = IsBesideHero ? RoomForHero / 2 : 0 };
        if (RectTransform.AnchoredPosition != place) RectTransform.AnchoredPosition = place;
        _model.Aside = IsBesideHero ? (RoomForHero * HeroPlace - (RoomForHero + width) / 2) / screen.Width : 0;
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
        _prefix = archetypePrefix;
        if (selectedArchitype is not { } archetype) return;
        Write(archetype);
        _model.Show(archetype, isLocked: !ArchetypeManager.ArchetypeIsPlayable(archetype));
    }

    /// <summary>Writes about a career, even if the page is hidden or the player looks at another career.</summary>
    public void Write(OfficeArchitype archetype)
    {
        ClearUI();
        var isPlayable = ArchetypeManager.ArchetypeIsPlayable(archetype);
        if (isPlayable) Describe(_prefix + archetype.nameKey.Localise(), archetype.descriptionKey.Localise());
        else Describe(LocalisationManager.LocaliseKey("Career Locked"), LocalisationManager.LocaliseKey("Career Not Unlocked"));
        _lockedAdvice.GameObject.SetActive(!isPlayable);
        if (!isPlayable) _lockedAdvice.Value = LockedCareer.Advise(archetype) ?? _usualAdvice.Localise();
        // Below the heroes there is little room, and locked careers need some of it for the advice.
        var explainsMoves = isPlayable || IsBesideHero;
        foreach (var move in archetype.startingMoves) AddMove(move, explainsMoves);
        if (LevelManager.Level is { hasActivePassivesList: true }) ShowAbilities(archetype.startingActivePassives);
        else if (archetype.startingPassives is [var first, ..]) ShowPassive(DescribeAll(archetype.startingPassives), first.passiveIcon);
        if (archetype.specialAbility is { } special) ShowSpecial(special);
        else if (SpecialAbilities.IsOffered(special: null)) ShowSpecial(_slowMotion);
    }

    public void ClearUI()
    {
        foreach (var added in _added)
        {
            added.GameObject.SetActive(false);
            Destroy(added.GameObject);
        }
        _added.Clear();
        passivesWrapper.SetActive(false);
        activePassivesWrapper.SetActive(false);
        specialAbilitiesWrapper.SetActive(false);
    }

    /// <summary>Adds a frame with a picture. Without a picture, the frame keeps the one of its template.</summary>
    public void AddMoveImage(Sprite? imageToAdd, Transform parent)
    {
        var frame = Instantiate(_emptyMoveIcon, parent);
        if (imageToAdd != null) frame.Transform.GetChild(0).RequireComponent<Image>().Sprite = imageToAdd;
        _added.Add(frame);
    }

    private void AddMove(CharacterMovementState move, bool explains)
    {
        var line = Instantiate(_moveLine, movesParent);
        line.RequireComponentInChildren<Text>().Value = Entry(move.LocalisedName, explains ? move.Summary : "");
        _added.Add(line);
        AddMoveImage(move.icon, line.Transform.GetChild(0));
    }

    private static string Entry(string name, string action) => $"<b>{name}</b> {action}";

    private void Describe(string name, string description)
    {
        archetypeName.Value = name;
        archetypeDescription.Value = description;
    }

    private void ShowAbilities(List<ActivePassiveData> abilities)
    {
        var passive = abilities.Find(static ability => ability.isPassive);
        if (passive is not null) ShowPassive($"<b>{passive.DisplayName}</b>", passive.icon);
        var others = abilities.FindAll(ability => ability != passive);
        activePassivesWrapper.SetActive(others.Count > 0);
        foreach (var ability in others) AddMoveImage(ability.icon, activePassiveParent);
        // Until the first promotion, nothing else tells the player what an ability does that acts by itself.
        activePassiveDescription.Value = Label("Career Ability", DescribeAll(others));
    }

    private static string DescribeAll(List<ActivePassiveData> abilities) =>
        string.Join('\n', abilities.Select(static ability => Entry(ability.DisplayName, Texts.Get(ability.description))));

    private static string DescribeAll(List<PassiveData> passives) =>
        string.Join('\n', passives.Select(static passive => Entry(passive.nameKey.Localise(), passive.ShortDescription)));

    /// <summary>Returns a text behind a word, such as "Special", that says what it is about.</summary>
    private static string Label(string key, string text) => $"<#6a5f72>{LocalisationManager.LocaliseKey(key)}</color> {text}";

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
        AddMoveImage(special.movementState is { } move ? move.icon : _slowMotionIcon, specialAbilitiesParent);
        specialAbilitiesDescription.Value = Label("Career Special", Entry(special.LocalisedName, DescribeSpecial(special)));
    }

    private string DescribeSpecial(SpecialAbilityMovementState special)
    {
        // All players use the special ability of the main player's career. So the page of another player says that only the main player's
        // choice counts.
        if (PlayerManager.Main is { } main && AssociatedPlayer != main)
            return string.Format(LocalisationManager.LocaliseKey("Career Special Shared"), main.Details.Sign);

        var expansion = ExpansionData.TimeManagement;
        var isForSale = LevelManager.Level is { } level && level.expansions.Contains(expansion);
        if (!isForSale || expansion.IsOwned) return special.ShortDescription;
        var condition = string.Format(LocalisationManager.LocaliseKey("Career Special Needs"), expansion.nameKey.Localise());
        return $"{special.ShortDescription} {condition}";
    }
}
