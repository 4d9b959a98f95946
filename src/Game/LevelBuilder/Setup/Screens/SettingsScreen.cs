using System.Globalization;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// The screen for the rules of a company: its salary, promotions, water coolers and the message for players who win. Players can also
/// delete the company here.
/// </summary>
public sealed class SettingsScreen : CustomGameScreen
{
    [Authored] private List<CustomGameSalaryCard> _salaryCards = [];
    [Authored] private Text _promotionTypeText = null!;
    [Authored] private CanvasGroup _promotionsPerFloorOption = null!;
    [Authored] private Text _promotionsPerFloorText = null!;
    [Authored] private Text _waterCoolersButtonText = null!;
    [Authored] private TextField _victoryMessageInputField = null!;
    [Authored] private GameObject _hint = null!;

    /// <summary>The hint that replaces the usual one while the player writes the message.</summary>
    [Authored] private GameObject _writingHint = null!;

    [Authored] private GameObject _deleteCompanyButton = null!;
    [Authored] private CustomGameScreen _deleteCompanyConfirmationMenu = null!;
    [Authored] private EffectSoundBank? _buttonSubmitSound;

    /// <summary>
    /// The position of the caret in the last frame, or -1 if the message wasn't selected. The arrow keys only count while the caret
    /// stands still. Otherwise, the press that selects the message could leave it at once.
    /// </summary>
    private int _lastCaretPosition = -1;

    public bool IsVictoryMessageInputSelected => _victoryMessageInputField.IsSelected;

    protected override void OnFrame()
    {
        base.OnFrame();
        _hint.SetActive(!IsVictoryMessageInputSelected);
        _writingHint.SetActive(IsVictoryMessageInputSelected);
        var caret = IsVictoryMessageInputSelected ? _victoryMessageInputField.CaretPosition : -1;
        if (caret >= 0 && caret == _lastCaretPosition) FollowArrows(caret);
        _lastCaretPosition = caret;
    }

    public override void Setup(CustomGameData customGameData)
    {
        base.Setup(customGameData);
        foreach (var card in _salaryCards) card.ChosenBorder.SetActive(card.DifficultyLevel == customGameData.difficultyLevel);
        _victoryMessageInputField.CharacterLimit = CustomGameData.MaxMessageLetters;
        _victoryMessageInputField.SetWithoutNotice(customGameData.victoryMessage);
        _victoryMessageInputField.Changed = HandleVictoryMessageChanged;
        ShowRules();
    }

    public override void OnEscapePressed()
    {
        if (_deleteCompanyConfirmationMenu.GameObject.ActiveSelf) ToggleDeleteCompanyConfirmation(false);
        else if (IsVictoryMessageInputSelected) SelectAboveMessage();
        else base.OnEscapePressed();
    }

    public void HandleDifficultyLevelSelected(int difficultyLevel) => CustomGameData.difficultyLevel = difficultyLevel;
    public void HandleVictoryMessageChanged(string message) => CustomGameData.victoryMessage = message;
    public void ToggleDeleteCompanyConfirmation(bool isOn) => _deleteCompanyConfirmationMenu.ShowOver(this, isOn);

    public void HandlePromotionTypeButtonClicked()
    {
        var wasByFloor = CustomGameData.promotionType == CustomGamePromotionType.Floor;
        CustomGameData.promotionType = wasByFloor ? CustomGamePromotionType.Experience : CustomGamePromotionType.Floor;
        ShowChange();
    }

    public void HandlePromotionsPerFloorButtonClicked()
    {
        CustomGameData.promotionsPerFloor = NextPromotionsPerFloor(CustomGameData.promotionsPerFloor);
        ShowChange();
    }

    public void HandleWaterCoolersButtonClicked()
    {
        CustomGameData.addWaterCoolers = !CustomGameData.addWaterCoolers;
        ShowChange();
    }

    public void DeleteCompany()
    {
        if (!CustomGameManager.DeleteCustomGame(CustomGameData.saveName))
        {
            ToggleDeleteCompanyConfirmation(false);
            CustomGameSetupUI.Instance.ShowProblem("UI_Label_Startup_NotDeleted");
            return;
        }
        CustomGameSetupUI.saveToLoad = "";
        SceneController.RestartCurrentScene();
    }

    private static float NextPromotionsPerFloor(float count)
    {
        if (count == 0) return 0.25f;
        if (Mathf.Approximately(count, 0.25f)) return 0.5f;
        if (Mathf.Approximately(count, 0.5f)) return 1;
        return Mathf.RoundToInt(count + 1) > CustomGameData.MaxPromotionsPerFloor ? 0 : count + 1;
    }

    private void ShowChange()
    {
        _buttonSubmitSound.Play();
        ShowRules();
    }

    private void ShowRules()
    {
        var game = CustomGameData;
        var isByFloor = game.promotionType == CustomGamePromotionType.Floor;
        _promotionTypeText.Value = LocalisationManager.LocaliseKey($"UI_Enum_PromotionType_{game.promotionType}");
        _promotionsPerFloorOption.Alpha = isByFloor ? 1 : 0;
        _promotionsPerFloorOption.Interactable = isByFloor;
        _promotionsPerFloorText.Value = game.promotionsPerFloor.ToString("#0.##", CultureInfo.InvariantCulture);
        _waterCoolersButtonText.Value =
            LocalisationManager.LocaliseKey(game.addWaterCoolers ? "UI_Label_Startup_Yes" : "UI_Label_Startup_No");
    }

    /// <summary>
    /// Lets the up and down keys leave the text field. They first move the caret to the start or the end of the text, and leave the field
    /// from there.
    /// </summary>
    private void FollowArrows(int caret)
    {
        var end = _victoryMessageInputField.Value.Length;
        if (Input.WasPressed(Key.Up) && caret == 0) SelectAboveMessage();
        else if (Input.WasPressed(Key.Up)) _victoryMessageInputField.CaretPosition = 0;
        else if (Input.WasPressed(Key.Down) && caret == end) EventSystem.Selected = _deleteCompanyButton;
        else if (Input.WasPressed(Key.Down)) _victoryMessageInputField.CaretPosition = end;
    }

    private void SelectAboveMessage() => _victoryMessageInputField.Neighbour(MoveDirection.Up)?.Select();
}
