/*
 * Shows one expansion on the board, reflects its state in the save, and handles the cursor and
 * clicks. Setup fills in the texts and icon, works out the state from the level's progress, and
 * passes it to SetState, which sets the colours, the price tag and the owned mark. The state is a
 * snapshot that stays until SetState runs again, while missing points and victories are read from
 * the save at each use. A click goes through TryBuy, which changes and writes the save before it
 * has the screen controller update the board. Setup has to run with a controller before a cursor
 * or click arrives, because both paths use it.
 */
namespace CornerOffice.Meta;

public enum EExpansionUnlockState
{
    isPurchased,

    /// <summary>The expansion can be bought, if there are enough points for it.</summary>
    isUnlocked,

    /// <summary>
    /// Requirements aren't met, or the expansion is a signpost, which keeps this state for good.
    /// </summary>
    isLocked,
}

/// <summary>An expansion on the board. A cursor shows its description, and a click buys it.</summary>
public sealed partial class ExpansionUnlockButton : UIComponent, IMultiplePlayerCursorHandler
{
    public ExpansionData expansionUnlock = null!;
    public Image backGroundImage = null!;
    public Image expansionIcon = null!;
    /// <summary>
    /// Colours the icon and name unless they are drawn pale, and the line once the expansion is
    /// owned.
    /// </summary>
    public Color flavourColor = Color.White;
    public Color lockedColor;
    public WorldSpaceSpringReveal upgradeReveal = null!;
    public Selectable buttonSelectable = null!;

    /// <summary>The area that a cursor frames.</summary>
    public RectTransform selectRect = null!;

    /// <summary>The price tag.</summary>
    public RectTransform expansionPointsRect = null!;

    public Text expansionCostText = null!;

    [Authored] private Color _backGroundColor;

    /// <summary>
    /// The colour of expansions that are only signposts to places in town. They can't be bought, but aren't drawn pale like locked ones.
    /// </summary>
    [Authored] private Color _signpostColor;

    [Authored] private Text _nameText = null!;
    [Authored] private GameObject _ownedMark = null!;
    [Authored] private EffectSoundBank? _yesClickSound;
    [Authored] private EffectSoundBank? _noClickSound;
    [Authored] private EffectSoundBank? _hoverOverSound;
    [Authored] private EffectSoundBank? _hoverOverSecondSound;
    [Authored] private EffectSoundBank? _hoverBumpSound;

    private ExpansionScreenController _expansionScreenController = null!;

    public EExpansionUnlockState CurrentState { get; private set; } = EExpansionUnlockState.isLocked;

    /// <summary>Whether the expansion is unlocked, and there are enough points to buy it.</summary>
    public bool IsAffordable => CurrentState == EExpansionUnlockState.isUnlocked && PointsMissing <= 0;

    private static LevelSaveData Progress => ExpansionScreenController.Progress;
    /// <summary>
    /// Zero or negative once the requirement is met: 3 required and 5 completed gives -2. So
    /// callers test for more than 0.
    /// </summary>
    private int VictoriesMissing => expansionUnlock.requiredNumberOfCompletions - Progress.TimesCompleted;
    /// <summary>
    /// Negative if points are left over: a cost of 2 with 5 points owned gives -3.
    /// </summary>
    private int PointsMissing => expansionUnlock.expansionPointsCost - GameSaveDataController.Current!.OwnedExpansionPoints;
    /// <summary>
    /// False if the expansion requires no other one.
    /// </summary>
    private bool LacksRequiredExpansion => expansionUnlock.requiredExpansion is { } required && !Progress.HasExpansion(required);

    public void Setup(ExpansionScreenController? controller)
    {
        // Null keeps the controller of an earlier call, so only the first call has to pass one.
        if (controller != null) _expansionScreenController = controller;
        expansionIcon.Sprite = expansionUnlock.icon;
        _nameText.Value = expansionUnlock.nameKey.key;
        GameObject.Name = $"Expansion Button {expansionUnlock.Name}";
        SetState(FindState());
        // Needs the controller from above to find the required button. Repeated calls of Setup
        // don't draw the line again.
        SetupLine();
    }

    /// <summary>
    /// Applies a state without checking it against the save.
    /// </summary>
    public void SetState(EExpansionUnlockState state)
    {
        CurrentState = state;
        var isOwned = state == EExpansionUnlockState.isPurchased;
        // Signposts are always locked, so they are excluded here to keep their normal colours.
        var isPale = state == EExpansionUnlockState.isLocked && !expansionUnlock.isGameModeExpansion;
        expansionIcon.Color = _nameText.Color = isPale ? lockedColor : flavourColor;
        var paper = expansionUnlock.isGameModeExpansion ? _signpostColor : _backGroundColor;
        backGroundImage.Color = isOwned ? PlayerManager.Main!.Details.Colors.playerUIColor : paper;
        // The price also shows when points are missing; only locked and owned expansions hide it.
        expansionPointsRect.GameObject.SetActive(state == EExpansionUnlockState.isUnlocked);
        expansionCostText.Value = $"{expansionUnlock.expansionPointsCost}";
        _ownedMark.SetActive(isOwned);
        _line.Color = isOwned ? flavourColor : _unownedLineColor;
    }

    public void OnSelect(Player player)
    {
        DescribeTo(player);
        if (CurrentState == EExpansionUnlockState.isLocked) _hoverBumpSound.Play();
        else
        {
            _hoverOverSound.Play();
            _hoverOverSecondSound.Play();
        }
        Bounce(speed: 5);
    }

    public void OnDeselect(Player player) { }

    /// <summary>
    /// Called when a player clicks. While the game buys expansions because of the story, the cursors are already on the board, but clicks
    /// are ignored.
    /// </summary>
    public void OnClick(Player player)
    {
        // TryBuy doesn't check this itself, so code that calls it directly can buy while clicks
        // are ignored.
        if (buttonSelectable.IsInteractable) TryBuy();
    }

    public RectTransform RectToFill() => selectRect;

    /// <summary>
    /// Buys the expansion, or refuses if it is locked, owned or too expensive; a refusal leaves the
    /// save unchanged.
    /// </summary>
    public void TryBuy()
    {
        var save = GameSaveDataController.Current!;
        if (!IsAffordable)
        {
            Refuse();
            return;
        }
        // The purchase, its cost and its careers all go into the save before it is written, so
        // that they are stored together. The board is updated afterwards, because FindState reads
        // this progress.
        Progress.SetExpansionPurchased(expansionUnlock);
        save.SpendExpansionPoint(expansionUnlock.expansionPointsCost);
        foreach (var archetype in expansionUnlock.archetypesToUnlock) Progress.SetArchetypeUnlocked(archetype);
        GameSaveDataController.TrySave();

        _expansionScreenController.UpdateExpansionScreen();
        Celebrate();
        if (expansionUnlock.archetypesToUnlock is [_, ..] archetypes) _expansionScreenController.OnArchetypesUnlocked(archetypes);
    }

    /// <summary>
    /// The order matters: a signpost is locked whatever the save says, and an owned expansion stays
    /// owned even if its requirements aren't met.
    /// </summary>
    private EExpansionUnlockState FindState()
    {
        if (expansionUnlock.isGameModeExpansion) return EExpansionUnlockState.isLocked;
        if (Progress.HasExpansion(expansionUnlock)) return EExpansionUnlockState.isPurchased;
        return VictoriesMissing > 0 || LacksRequiredExpansion ? EExpansionUnlockState.isLocked : EExpansionUnlockState.isUnlocked;
    }

    private void Refuse()
    {
        // The price tag's object must have this component, even though the tag is hidden in some
        // refused states.
        expansionPointsRect.RequireComponent<ScaleSpringBounce>().Bounce(xM: 1.005f, xSpeed: 10, yM: 1.005f, ySpeed: 10);
        _expansionScreenController.BounceExpansionPoints();
        _noClickSound.Play();
        UIShake.TryRumble(duration: 0.25f, strengthM: 1, speedM: 2);
    }

    private void Celebrate()
    {
        _yesClickSound.Play();
        UIShake.TryShakeY(duration: 1.5f, strengthM: 1.6f);
        _expansionScreenController.ThrowConfettiFrom(Transform);
        Bounce(speed: 20);
    }

    /// <summary>
    /// The ranges for y are those for x reversed. A speed of 5 gives 5 to 10 for x and 10 to 5 for
    /// y.
    /// </summary>
    private void Bounce(float speed) => upgradeReveal.bounceSpring.Bounce(
        xMinMax: new(0.5f, 1.5f), xSpeedMinMax: new(speed, speed * 2), yMinMax: new(1.5f, 0.5f), ySpeedMinMax: new(speed * 2, speed));

    public void DescribeTo(Player player)
    {
        // Signposts are locked too, but have no requirements to tell, so they show their
        // description.
        var tellsRequirements = CurrentState == EExpansionUnlockState.isLocked && !expansionUnlock.isGameModeExpansion;
        var description = tellsRequirements
            ? DescribeRequirements()
            : DescribeWithSecret() + DescribeMissingPoints();
        _expansionScreenController.PageOf(player).TellOf(this);
        _expansionScreenController.UpdateExpansionLabelAndDescription(
            expansionUnlock.nameKey.Localise(), description, expansionUnlock.perFloorCashBonus, player);
    }

    private string DescribeMissingPoints()
    {
        if (CurrentState != EExpansionUnlockState.isUnlocked || PointsMissing <= 0) return "";
        // One missing point takes the singular text, two or more the plural.
        var key = PointsMissing > 1 ? "Expansion_PointsMissing_Plural" : "Expansion_PointsMissing";
        return "\n" + string.Format(LocalisationManager.LocaliseKey(key), PointsMissing);
    }

    /// <summary>
    /// Expects a locked expansion that isn't a signpost. If no victories are missing, the required
    /// expansion must be what is lacking, so its name isn't null in the first case.
    /// </summary>
    private string DescribeRequirements()
    {
        var required = expansionUnlock.requiredExpansion?.nameKey.Localise();
        if (VictoriesMissing <= 0) return string.Format(LocalisationManager.LocaliseKey("Expansion_UnlockCriteria_1"), required);
        var key = required is null ? "Expansion_UnlockCriteria_2" : "Expansion_UnlockCriteria_3";
        // Here the number is argument 0 and the name argument 1, whereas the text above has the
        // name as argument 0. With 2 victories missing and a required expansion, the key is
        // Expansion_UnlockCriteria_3_Plural.
        return string.Format(LocalisationManager.LocaliseKey(VictoriesMissing > 1 ? key + "_Plural" : key), VictoriesMissing, required);
    }

    private string DescribeWithSecret()
    {
        var description = expansionUnlock.descKey.Localise(allowEmptyString: true);
        if (expansionUnlock.secretDescKey.IsEmpty) return description;
        var upToSecret = Texts.Join(description, LocalisationManager.LocaliseKey("Expansion_Desc_And"));
        // Only owners read the secret itself. While the expansion is for sale, a general text
        // takes its place.
        return CurrentState switch
        {
            EExpansionUnlockState.isPurchased => Texts.Join(upToSecret, expansionUnlock.secretDescKey.Localise()),
            EExpansionUnlockState.isUnlocked => Texts.Join(upToSecret, LocalisationManager.LocaliseKey("Expansion_Desc_Secret")),
            _ => upToSecret,
        };
    }
}
