namespace CornerOffice.Meta;

/// <summary>The way back to town, until somebody has chosen a career. From then on it only lets that player choose again.</summary>
public sealed class CareerWayBack : Behaviour, IPointerClickHandler
{
    [Authored] private NextSceneButton _wayToTown = null!;

    /// <summary>What it says as long as nobody has chosen, and afterwards.</summary>
    [Authored] private Text _townText = null!;
    [Authored] private Text _chooseAgainText = null!;

    [Authored] private LocalisedString _questionToSeveral = new();

    /// <summary>The button of somebody who still looks does nothing.</summary>
    private readonly List<ActionSet> _buttonsToChooseAgain = [];

    private static bool HasAnybodyChosen => PlayerManager.AllPlayers.Exists(HasChosen);

    protected override void OnBegin() => _chooseAgainText.Readers = _buttonsToChooseAgain;

    protected override void OnFrame()
    {
        _buttonsToChooseAgain.Clear();
        foreach (var player in PlayerManager.AllPlayers)
            if (HasChosen(player)) _buttonsToChooseAgain.Add(player.Input.ControlSet);
        _townText.GameObject.SetActive(_buttonsToChooseAgain.Count == 0);
        _chooseAgainText.GameObject.SetActive(_buttonsToChooseAgain.Count > 0);
    }

    /// <summary>The mouse is the main player's.</summary>
    public void OnPointerClick(PointerEvent pointer) => GoBack([PlayerManager.Main!]);

    public void GoBack() => GoBack(PlayerManager.AllPlayers.FindAll(static player => player.Input.PressGamepadBackOrKeyboardEscape()));

    private void GoBack(List<Player> players)
    {
        // On some pads, what leads back here says yes elsewhere, and a click takes everybody along too.
        if (HasAnybodyChosen) TakeBack(players);
        else AreYouSurePanel.AskSeveral(_questionToSeveral.Localise(), GoToTown);
    }

    private void GoToTown()
    {
        EndJobHunt();
        _wayToTown.MouseSubmit();
    }

    /// <summary>A player who still looks has nothing to take back, and must not take the others along.</summary>
    private void TakeBack(List<Player> players)
    {
        foreach (var player in players)
        {
            if (FindChosenCard(player) is { } card) card.TakeBackFrom(player);
            else UISoundHolder.Current.PlayUIFailSound();
        }
    }

    /// <summary>The players are hired already: a look at the town must not send them through the interview again.</summary>
    private static void EndJobHunt()
    {
        GameSaveDataController.GetLevelData(LevelManager.Level)?.SetLevelHasBeenVisited();
        GameSaveDataController.TrySave();
    }

    private static bool HasChosen(Player player) => FindChosenCard(player) != null;

    private static ArchetypeCard? FindChosenCard(Player player) =>
        player.Abilities.HasArchetypeAssigned ? player.UIController.CurrentSelection?.GetComponent<ArchetypeCard>() : null;
}
