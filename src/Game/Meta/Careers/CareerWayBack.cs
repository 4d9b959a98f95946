namespace CornerOffice.Meta;

/// <summary>The button that leads back to town. Once a player has chosen a career, it only lets that player choose again.</summary>
public sealed class CareerWayBack : Behaviour, IPointerClickHandler
{
    [Authored] private NextSceneButton _wayToTown = null!;

    /// <summary>The text while nobody has chosen a career.</summary>
    [Authored] private Text _townText = null!;

    /// <summary>The text once somebody has chosen a career.</summary>
    [Authored] private Text _chooseAgainText = null!;

    [Authored] private LocalisedString _questionToSeveral = new();

    /// <summary>The controls of the players who can take their choice back. Once there are any, the button works only for them.</summary>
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

    /// <summary>Goes back for the main player, who has the mouse.</summary>
    public void OnPointerClick(PointerEvent pointer) => GoBack([PlayerManager.Main!]);

    public void GoBack() => GoBack(PlayerManager.AllPlayers.FindAll(static player => player.Input.PressGamepadBackOrKeyboardEscape()));

    private void GoBack(List<Player> players)
    {
        // Once anybody has chosen, this button no longer leads to town, because all players would have to go along. Besides, players may
        // press it by mistake: on some pads, the button for "back" means "yes" in other games.
        if (HasAnybodyChosen) TakeBack(players);
        else AreYouSurePanel.AskSeveral(_questionToSeveral.Localise(), _wayToTown.MouseSubmit);
    }

    /// <summary>Takes the players' choices back. For a player who hasn't chosen, this only plays a sound.</summary>
    private void TakeBack(List<Player> players)
    {
        foreach (var player in players)
        {
            if (FindChosenCard(player) is { } card) card.TakeBackFrom(player);
            else UISoundHolder.Current.PlayUIFailSound();
        }
    }

    private static bool HasChosen(Player player) => FindChosenCard(player) != null;

    private static ArchetypeCard? FindChosenCard(Player player) =>
        player.Abilities.HasArchetypeAssigned ? player.UIController.CurrentSelection?.GetComponent<ArchetypeCard>() : null;
}
