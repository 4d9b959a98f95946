/*
 * Ties one passive to its picture and name, and hands clicks, exclusion and selection to
 * ChoosePassivesScreen, which handles them.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>A card for a passive. It has a border while the passive is chosen.</summary>
public sealed class CustomGamePassiveCard : LoadoutCard, ISelectHandler
{
    [Authored] private GameObject _chosenBorder = null!;

    public PassiveData Passive { get; private set; } = null!;
    public GameObject ChosenBorder => _chosenBorder;

    private static ChoosePassivesScreen Screen => CustomGameSetupUI.Instance.ChoosePassivesScreen;

    public void Setup(PassiveData passive)
    {
        Passive = passive;
        Show(passive, passive.passiveIcon, passive.nameKey.Localise());
        // Show has already hidden the exclusion overlay, so after Setup the card looks neither
        // chosen nor excluded until ChosenBorder or ExcludedOverlay is switched on.
        _chosenBorder.SetActive(false);
    }

    public override void HandleClick()
    {
        base.HandleClick();
        Screen.HandlePassiveCardClicked(this);
    }

    public override void ToggleExclusion() => Screen.TogglePassiveCardExclusion(this);

    void ISelectHandler.OnSelect() => Screen.HandlePassiveCardSelected(this);
}
