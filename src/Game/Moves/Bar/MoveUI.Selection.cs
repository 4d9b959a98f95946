namespace CornerOffice.Moves;

/// <content>
/// While a mutation is to be chosen, the card is a control that a player's cursor can rest on and click. While a new move is
/// placed, a tap brings that move here.
/// </content>
public sealed partial class MoveUI : IMultiplePlayerCursorHandler, IClickInterceptor
{
    /// <summary>Presses that were still meant for the fight pick nothing.</summary>
    private const float SecondsUntilInteractive = 0.5f;

    /// <summary>Of a move that no training takes further.</summary>
    private const float SpentAlpha = 0.25f;

    public GameObject cardBorder = null!;

    [Authored] private Selectable _selectable = null!;
    [Authored] private EffectSoundBank? _mutateHover;
    [Authored] private EffectSoundBank? _mutateClick;

    /// <summary>Enlarged by a cursor.</summary>
    [NotAuthored] public bool hasIncreased;

    private bool _canInteract;
    private IEnumerator? _selectableChangingRoutine;

    public Selectable Selectable => _selectable;

    public bool CanMutate => Slot is { CharacterMovementState.OfferedMutation: not null };

    private static bool IsMutationPending => MutateManager.HasInstance && MutateManager.Instance.isMutation;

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
            player.UIController.DeleteCurrentCursor();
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
