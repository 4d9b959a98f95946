namespace CornerOffice.Moves;

/// <summary>The promotion in which each player replaces a move on the bar by its mutation.</summary>
public sealed class MutateManager : SingletonBehaviour<MutateManager>
{
    /// <summary>Whether a choice is pending. Then the cards of the move bar can be selected, and a click mutates one.</summary>
    [NotAuthored] public bool isMutation;

    [NotAuthored] public int numOfPlayerThatCanMutate;

    [Authored] private GameObject _mutationScreen = null!;

    /// <summary>The panels, by player index.</summary>
    [Authored] private MutationUIHolder[] _mutationHolders = [];

    protected override void OnBegin()
    {
        _mutationScreen.SetActive(false);
        AssignPanels();
        PlayerManager.OnPlayersChangedEvent += AssignPanels;
    }

    protected override void OnDestroy()
    {
        PlayerManager.OnPlayersChangedEvent -= AssignPanels;
        base.OnDestroy();
    }

    /// <summary>Returns whether a player can mutate a move. If so, the player is counted, and the choice is pending from then on.</summary>
    public bool CanMutate(Player player)
    {
        var slots = player.Abilities.PrimaryMoveList?.Moves ?? [];
        if (!slots.Any(static slot => slot.CharacterMovementState?.OfferedMutation is not null)) return false;
        isMutation = true;
        numOfPlayerThatCanMutate++;
        return true;
    }

    public void ResetNumMutatingPlayers() => numOfPlayerThatCanMutate = 0;

    /// <summary>Shows the screen and the player's panel while a choice is pending, and hides the screen otherwise.</summary>
    public void SetMutateScreen(Player player)
    {
        _mutationScreen.SetActive(isMutation);
        if (isMutation) PanelOf(player)?.ShowMutation();
    }

    public void ToggleUI(bool isOn, Player player) => PanelOf(player)?.ToggleUI(isOn);
    public void ShowUI(int moveIndex, Player player) => PanelOf(player)?.ShowUI(moveIndex);

    /// <summary>Mutates the move on a card, and completes the player's choice.</summary>
    public void MutateMove(int moveIndex, MoveUI moveUI, Player player)
    {
        RunProgress.Current.CountPick(player);
        var slot = moveUI.MoveList!.Moves[moveIndex];
        slot.Mutate(player.VontelHero);
        slot.Reload();
        moveUI.UpdateCanBePerformed();
        PanelOf(player)?.Approve();
        MoveUIManager.Instance.MoveDown(player);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(player, startWithMoveUIPaused: false);
    }

    /// <summary>Ends the choice. Further clicks have no effect.</summary>
    public void EndMutation()
    {
        isMutation = false;
        ResetNumMutatingPlayers();
        _mutationScreen.SetActive(false);
    }

    /// <summary>Keeps the cursor on the player's own cards if the player still has to choose, and removes it if not.</summary>
    public void KeepCursorInPlace(Player player)
    {
        var cursor = player.UIController;
        if (!RunProgress.Current.IsAwaiting(player)) cursor.DeleteCursor(this);
        else if (cursor.CurrentSelection?.GetComponent<MoveUI>()?.AssociatedPlayer != player)
            MoveUIManager.Instance.SetPlayerCursorFocusToFirstOption(player);
    }

    /// <summary>
    /// Gives a panel to a player who has joined, and hides the panel of a player who has left. Panels in use stay as they are.
    /// </summary>
    private void AssignPanels()
    {
        for (var i = 0; i < _mutationHolders.Length; i++)
        {
            var player = PlayerManager.GetPlayer(i);
            if (player == null || player != _mutationHolders[i].AssociatedPlayer) _mutationHolders[i].Initialise(player);
        }
    }

    private MutationUIHolder? PanelOf(Player player) => Array.Find(_mutationHolders, panel => panel.AssociatedPlayer == player);
}
