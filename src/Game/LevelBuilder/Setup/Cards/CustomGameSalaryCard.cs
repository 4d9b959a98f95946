/*
 * Reports its difficulty level to the settings screen when selected, and moves the border to
 * itself from the other cards under the same parent.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>A card for one of the salaries that a company can pay.</summary>
public sealed class CustomGameSalaryCard : UIComponent
{
    [Authored] private int _difficultyLevel;
    [Authored] private GameObject _chosenBorder = null!;
    [Authored] private EffectSoundBank? _yesClickSound;

    public int DifficultyLevel => _difficultyLevel;
    public GameObject ChosenBorder => _chosenBorder;

    public void TrySelectCard() => SelectCard();
    public void DeselectCard() => _chosenBorder.SetActive(false);

    public void SelectCard()
    {
        CustomGameSetupUI.Instance.SettingsScreen.HandleDifficultyLevelSelected(_difficultyLevel);
        // The search from the parent also finds this card, so its own border must be switched on
        // after the loop.
        foreach (var card in Transform.Parent!.GetComponentsInChildren<CustomGameSalaryCard>()) card.DeselectCard();
        _yesClickSound.Play();
        _chosenBorder.SetActive(true);
    }
}
