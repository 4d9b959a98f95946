namespace CornerOffice.Meta;

/// <summary>
/// A card with which players choose a career. The card of a locked career is dimmed, and can't be chosen. If the career has
/// <see cref="OfficeArchitype.avoidWorking"/>, its card moves away from the cursor a few times.
/// </summary>
public sealed class ArchetypeCard : ChoiceCard
{
    private const int MaxDodges = 5;
    private const float QuietAfterDodgeSeconds = 0.1f;

    /// <summary>
    /// The number of places at the front of the row. A card in one of them dodges to a place behind them, and a card further back dodges
    /// into one of them.
    /// </summary>
    private const int FrontPlaces = 5;

    private const int DodgeSpread = 4;
    private const float ExcuseSeconds = 1.8f;

    public Image icon = null!;

    /// <summary>The background. It takes the colour of the player who chooses the card.</summary>
    public Image backgroundImage = null!;

    public Color lockedColor = Color.Black;
    public Color unlockedColor = Color.White;

    [NotAuthored] public OfficeArchitype officeArchetype = null!;

    /// <summary>The letter that is shown before the career's name, such as <c>A) </c>.</summary>
    [NotAuthored] public string choicePrefix = "A";
    [NotAuthored] public int architypeNumber;
    [NotAuthored] public int avoidedSelectionCount;
    [NotAuthored] public bool isUnlocked;

    [Authored] private Image _trophyImage = null!;

    /// <summary>The trophies for a win at each salary, the lowest first.</summary>
    [Authored] private Sprite[] _trophySprites = [];

    [Authored] private EffectSoundBank? _clickSound;
    [Authored] private EffectSoundBank? _avoidSound;

    /// <summary>A note over a card that has just dodged. It shows players that they made no mistake.</summary>
    [Authored] private GameObject _excuse = null!;

    [Authored] private Text _excuseText = null!;

    /// <summary>The texts of <see cref="_excuse"/>, one for each dodge.</summary>
    [Authored] private LocalisedString[] _excuses = [];

    [PerRun] private static float _avoidedTime;

    private Color _paper;
    private IEnumerator? _excuseRoutine;

    private bool CanDodge => isUnlocked && officeArchetype.avoidWorking && avoidedSelectionCount < MaxDodges
        && Transform.Parent!.ChildCount > 1;

    protected override void OnBegin()
    {
        _paper = backgroundImage.Color;
        isUnlocked = ArchetypeManager.ArchetypeIsPlayable(officeArchetype);
        icon.Sprite = officeArchetype.icon;
        icon.Color = isUnlocked ? Color.White : lockedColor;
        RequireComponent<Image>().Color = unlockedColor.WithAlpha(isUnlocked ? 1 : 0.5f);
        ShowTrophy();
    }

    public override void OnSelect(Player player)
    {
        ArchetypeManager.Instance.PlayerSelectedArchetype(player, officeArchetype, choicePrefix);
        _trophyImage.Transform.SiblingIndex = Transform.ChildCount - 1;
        if (CanDodge)
        {
            Dodge(player);
            return;
        }
        Enlarge();
        if (Time.Now - _avoidedTime > QuietAfterDodgeSeconds) _hoverOverSound.Play(Transform.Position);
    }

    public override void OnDeselect(Player player) => Shrink();

    public override void OnClick(Player player)
    {
        if (!TryGiveTo(player)) return;
        var allHaveChosen = PlayerManager.AllPlayers.TrueForAll(static one => one.Abilities.HasArchetypeAssigned);
        if (allHaveChosen) ArchetypeManager.Instance.LoadNextScene();
        if (PlayerUIController.GetAllSelectedItems().Count(item => item.GameObject == GameObject) <= 1) Shrink();
        player.UIController.FreezeSelection();
    }

    /// <summary>Chooses the career for the main player, without waiting for other players.</summary>
    public void OnClick()
    {
        if (PlayerManager.Main is { } main && TryGiveTo(main)) ArchetypeManager.Instance.LoadNextScene();
    }

    /// <summary>Takes back the player's choice. The player's cursor is still on this card, and can move again.</summary>
    public void TakeBackFrom(Player player)
    {
        player.Abilities.ResetAbilities();
        player.UIController.UnFreezeSelection();
        var other = PlayerManager.AllPlayers.Find(one => one.Abilities.Archetype == officeArchetype);
        backgroundImage.Color = other?.Details.Colors.playerUIColor ?? _paper;
        _hoverOverSound.Play(Transform.Position);
        Enlarge();
    }

    private bool TryGiveTo(Player player)
    {
        if (!isUnlocked)
        {
            Refuse(rumbleSeconds: 0.2f, rumbleStrength: 0.5f);
            return false;
        }
        _clickSound.Play(Transform.Position);
        player.Abilities.InitialiseForOfficeArchetype(officeArchetype);
        backgroundImage.Color = player.Details.Colors.playerUIColor;
        return true;
    }

    private void ShowTrophy()
    {
        var level = GameSaveDataController.GetLevelData(LevelManager.Level)?.GetTrophyLevel(officeArchetype) ?? 0;
        _trophyImage.GameObject.SetActive(level > 0 && !GameSettings.AppInfo.ArchetypesUnlocked);
        if (level > 0) _trophyImage.Sprite = _trophySprites[Math.Min(level, _trophySprites.Length) - 1];
    }

    /// <summary>Moves the card to another place in the row. The card that is now in its old place gets the cursor.</summary>
    private void Dodge(Player player)
    {
        _avoidedTime = Time.Now;
        _avoidSound.Play(Transform.Position);
        StartRoutine(RoutineUtils.Assign(this, ref _excuseRoutine, Excuse(_excuses[avoidedSelectionCount])));
        avoidedSelectionCount++;

        var row = Transform.Parent!;
        var from = Transform.SiblingIndex;
        var first = from < FrontPlaces ? FrontPlaces : 0;
        var to = Math.Min(Random.Range(first, first + DodgeSpread), row.ChildCount - 1);
        // At the end of a short row, the card can only move to the front.
        Transform.SiblingIndex = to == from ? Random.Range(0, from) : to;
        player.UIController.Select(row.GetChild(from).RequireComponent<Selectable>());
    }

    private IEnumerator Excuse(LocalisedString words)
    {
        _excuseText.Value = words.Localise();
        _excuse.SetActive(true);
        yield return Wait.RealSeconds(ExcuseSeconds);
        _excuse.SetActive(false);
    }
}
