namespace CornerOffice.LevelBuilder;

/// <summary>A card for a move that can be chosen, or for one that has been chosen.</summary>
public sealed class CustomGameMoveCard : LoadoutCard, ISelectHandler
{
    public CharacterMovementState Move { get; private set; } = null!;

    private static ChooseMovesScreen Screen => CustomGameSetupUI.Instance.ChooseMovesScreen;

    public void Setup(CharacterMovementState move)
    {
        Move = move;
        Show(move, move.icon, move.LocalisedName);
    }

    public override void HandleClick()
    {
        base.HandleClick();
        Screen.HandleMoveCardClicked(this);
    }

    public override void ToggleExclusion() => Screen.ToggleMoveCardExclusion(this);

    void ISelectHandler.OnSelect() => Screen.Describe(Move);
}
