/*
 * Makes a card for each passive of the normal tower and lets the cards change two lists of names
 * in CustomGameData, playerPassives and excludedPassives. Setup creates the cards first and then
 * shows the stored state on them. Later clicks and exclusions both end in Toggle, which edits the
 * lists and redraws the card from them. The lists hold the state, and the cards only display it.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>
/// The screen for the passives of a company. Players choose those with which everybody starts, and exclude others from promotions. No
/// passive can be both.
/// </summary>
public sealed class ChoosePassivesScreen : CustomGameScreen
{
    [Authored, Template] private CustomGamePassiveCard _passiveCardPrefab = null!;
    [Authored] private Transform _passivesContainer = null!;
    [Authored] private Text _passiveDescriptionText = null!;
    [Authored] private EffectSoundBank? _excludePassiveSound;

    private readonly List<CustomGamePassiveCard> _cards = [];

    /// <summary>Updates which passives are shown, because the rules of the game may have changed on another screen.</summary>
    protected override void OnEnable()
    {
        foreach (var card in _cards) card.GameObject.SetActive(CustomGameData.HasUseFor(card.Passive));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Controls.Remove.WasPressed) EventSystem.Selected?.GetComponent<CustomGamePassiveCard>()?.ToggleExclusion();
    }

    public override void Setup(CustomGameData customGameData)
    {
        base.Setup(customGameData);
        LoadPassiveCards();
        _cards.ForEach(ShowState);
        // A name without a card is only logged and stays in playerPassives. Names in
        // excludedPassives are not checked here.
        foreach (var name in customGameData.playerPassives.Where(name => !_cards.Exists(card => card.Passive.Name == name)))
            Log.Warning($"Couldn't find passive card for passive: {name}");
    }

    /// <summary>
    /// Cards that OnEnable has hidden are skipped. The result is null if no card is shown.
    /// </summary>
    public override GameObject? FindFirstSelectedObject() => _cards.Find(static card => card.GameObject.ActiveSelf)?.GameObject;

    /// <summary>
    /// Adds to _cards without clearing it, so a second call would give each passive a second card.
    /// </summary>
    public void LoadPassiveCards()
    {
        foreach (var passive in LevelInfo.NormalTowerStartup.allPassives)
        {
            var card = Instantiate(_passiveCardPrefab, _passivesContainer);
            card.Setup(passive);
            _cards.Add(card);
        }
    }

    public void HandlePassiveCardSelected(CustomGamePassiveCard passiveCard) =>
        _passiveDescriptionText.Value = passiveCard.Passive.Description;

    public void HandlePassiveCardClicked(CustomGamePassiveCard passiveCard) =>
        Toggle(passiveCard, CustomGameData.playerPassives, CustomGameData.excludedPassives);

    public void TogglePassiveCardExclusion(CustomGamePassiveCard passiveCard)
    {
        _excludePassiveSound.Play();
        Toggle(passiveCard, CustomGameData.excludedPassives, CustomGameData.playerPassives);
    }

    /// <summary>
    /// Switches a name in one list and keeps it out of the other. If an excluded passive is
    /// clicked, playerPassives doesn't contain it yet, so it is added there and leaves
    /// excludedPassives. A second click only takes it out of playerPassives and doesn't exclude it
    /// again. RemoveAll also clears names that are listed twice.
    /// </summary>
    private void Toggle(CustomGamePassiveCard card, List<string> list, List<string> opposite)
    {
        var name = card.Passive.Name;
        if (list.RemoveAll(name.Equals) == 0)
        {
            list.Add(name);
            opposite.RemoveAll(name.Equals);
        }
        ShowState(card);
    }

    private void ShowState(CustomGamePassiveCard card)
    {
        card.ChosenBorder.SetActive(CustomGameData.playerPassives.Contains(card.Passive.Name));
        card.ExcludedOverlay.SetActive(CustomGameData.excludedPassives.Contains(card.Passive.Name));
    }
}
