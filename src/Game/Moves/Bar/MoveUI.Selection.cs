namespace CornerOffice.Moves;

/// <content>
/// Lets players select the card. While players choose a mutation, a cursor can point at the card and click it. While a player places a
/// new move in the row of cards, a tap on a card moves the new move there. The tapped card stays in the row, beside the new move.
/// </content>
public sealed partial class MoveUI : IMultiplePlayerCursorHandler, IClickInterceptor
{
    /// <summary>Seconds in which presses are ignored, because they were meant for the fight.</summary>
    private const float SecondsUntilInteractive = 0.5f;

    /// <summary>The opacity of a card whose move can't be mutated any further.</summary>
    private const float SpentAlpha = 0.25f;

    public GameObject cardBorder = null!;

    [Authored] private Selectable _selectable = null!;
    [Authored] private EffectSoundBank? _mutateHover;
    [Authored] private EffectSoundBank? _mutateClick;

    /// <summary>Whether a cursor has enlarged the card.</summary>
    [NotAuthored] public bool hasIncreased;

    private bool _canInteract;
    private IEnumerator? _selectableChangingRoutine;

    public Selectable Selectable => _selectable;

    public bool CanMutate => Slot is { CharacterMovementState.OfferedMutation: not null };

    private static bool IsMutationPending => MutateManager.HasInstance && MutateManager.Instance.isMutation;

    /// <summary>If players are choosing a mutation, makes the card selectable, and fades it if its move can't be mutated.</summary>
    public void SetSelectableMove()
    {
        SwitchOff();
        moveImage.Color = moveImage.Color.WithAlpha(IsMutationPending && !CanMutate ? SpentAlpha : 1);
        if (IsMutationPending && GameObject.ActiveInHierarchy) StartRoutine(_selectableChangingRoutine = SwitchOnCard());
    }

    public void SwitchOff()
    {
        StopRoutine(_selectableChangingRoutine);
        _selectable.Enabled = _canInteract = false;
    }

    public void OnSelect(Player player)
    {
        if (!IsMutationPending) return;
        if (!hasIncreased)
        {
            SetIncreased(true);
            bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 15);
            _mutateHover.Play();
        }
        MutateManager.Instance.ShowUI(moveIndex, AssociatedPlayer!);
    }

    public void OnDeselect(Player player)
    {
        if (!hasIncreased) return;
        SetIncreased(false);
        unavailableX.SetActive(false);
    }

    public void OnClick(Player player)
    {
        if (!_canInteract) return;
        if (IsMutationPending && !CanMutate) _cantPerformSound.Play();
        else if (IsMutationPending && player == AssociatedPlayer)
        {
            MutateManager.Instance.MutateMove(moveIndex, this, player);
            _mutateClick.Play();
            player.UIController.DeleteCursor(this);
        }
        cardBorder.SetActive(false);
    }

    public RectTransform? RectToFill() => null;

    void IClickInterceptor.OnClickIntercepted(PointerEvent pointer)
    {
        if (AssociatedPlayer == PlayerManager.Main) Transform.Parent!.GetComponentInChildren<MoveUIPlacement>()?.TakePlaceOf(this);
    }

    private void SetIncreased(bool isIncreased)
    {
        hasIncreased = isIncreased;
        cardBorder.SetActive(isIncreased);
        if (shouldScaleOnSelect) bounce.SetTargetScale(isIncreased ? EnlargedScale : 1);
    }

    private IEnumerator SwitchOnCard()
    {
        yield return Wait.RealSeconds(SecondsUntilInteractive);
        _selectable.Enabled = _canInteract = true;
    }
}
