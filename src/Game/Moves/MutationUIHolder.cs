namespace CornerOffice.Moves;

/// <summary>A player's panel on the mutation screen. It shows the move under the cursor, and its mutation.</summary>
public sealed class MutationUIHolder : Behaviour
{
    [Authored] private Transform _playerScreen = null!;
    [Authored] private Image _moveIcon = null!;
    [Authored] private Text _moveName = null!;
    [Authored] private Image _mutationIcon = null!;
    [Authored] private Text _mutationName = null!;
    [Authored] private Sprite? _noMove;
    [Authored] private GameObject _mutateDescription = null!;
    [Authored] private Image _mutateDescriptionBorders = null!;
    [Authored] private Text _mutateDescriptionText = null!;
    [Authored] private WorldSpaceSpringReveal _normalMutationUIReveal = null!;

    /// <summary>Shown instead of the mutation if the move can't mutate any further.</summary>
    [Authored] private WorldSpaceSpringReveal _maxedOutReveal = null!;

    /// <summary>The stamp for a player who has chosen and waits for the others.</summary>
    [Authored] private WorldSpaceSpringReveal _stamp = null!;

    public Player? AssociatedPlayer { get => field.OrNull(); private set; }

    public void Initialise(Player? player)
    {
        AssociatedPlayer = player;
        _maxedOutReveal.SetVisible(false, forceVisibility: true);
        _normalMutationUIReveal.SetVisible(true, forceVisibility: true);
        ToggleUI(isOn: false);
    }

    public void ToggleUI(bool isOn) => _playerScreen.GameObject.SetActive(isOn);

    public void SetMaxed(bool isMaxed)
    {
        _maxedOutReveal.SetVisible(isMaxed);
        _normalMutationUIReveal.SetVisible(!isMaxed);
    }

    public void Approve() => _stamp.SetVisible(true);

    /// <summary>Shows the player's first move that can mutate or, if none can, the first move.</summary>
    public void ShowMutation()
    {
        ToggleUI(isOn: true);
        _stamp.SetVisible(false, forceVisibility: true);
        if (MoveUIManager.Instance.SetPlayerCursorFocusToFirstOption(AssociatedPlayer!) is { } first) ShowUI(first.moveIndex);
    }

    public void ShowUI(int moveIndex)
    {
        if (AssociatedPlayer?.Abilities.PrimaryMoveList is not { } moves) return;
        if (moves.Moves.ElementAtOrDefault(moveIndex)?.CharacterMovementState is not { } move) return;
        var mutation = move.OfferedMutation;
        _moveIcon.Sprite = move.icon ?? _noMove;
        _moveName.Value = move.LocalisedName.ToUpperInvariant();
        _mutationIcon.Sprite = mutation?.icon ?? _noMove;
        _mutationName.Value = mutation?.LocalisedName.ToUpperInvariant() ?? "";

        var description = mutation?.DescribeWithFacts(AssociatedPlayer, move) ?? "";
        _mutateDescription.SetActive(description.Length > 0);
        _mutateDescriptionText.Value = description.ToUpperInvariant();
        _mutateDescriptionBorders.Color = AssociatedPlayer.Details.Colors.playerUIColor;
        SetMaxed(mutation is null);
    }
}
