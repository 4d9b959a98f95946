namespace CornerOffice.Abilities;

/// <summary>Enlarges a card for a moment when it is selected, and shows its border.</summary>
public sealed class CardAnimator : Behaviour, ISelectHandler, IDeselectHandler
{
    public enum CardState
    {
        UpgradeCard,

        /// <summary>A card or any other control for which other code decides whether it can be clicked.</summary>
        MoveCard,
        PassiveCard,
    }

    private const float PopScale = 1.25f;

    public CardState cardState;
    public GameObject cardBorder = null!;

    /// <summary>
    /// Real seconds for which the control is disabled after it appears. All content leaves it at 0, because cursors skip disabled
    /// controls.
    /// </summary>
    [Authored] private float _initialDisableTime;

    private readonly Spring3 _scaleSpring = new(frequency: 20, damping: 0.4f, useUnscaledTime: true)
    {
        CurrentValue = Vector3.One,
        Target = Vector3.One,
    };

    private bool _hasIncreased;

    protected override void OnBegin()
    {
        if (_initialDisableTime > 0) StartRoutine(SwitchOn());
    }

    protected override void OnFrame() => Transform.LocalScale = _scaleSpring.Update();
    protected override void OnDisable() => OnDeselect();

    public void SetActiveAndSwitchOn()
    {
        GameObject.SetActive(true);
        StartRoutine(SwitchOn());
    }

    public void OnSelect()
    {
        if (_hasIncreased) return;
        _hasIncreased = true;
        _scaleSpring.CurrentValue = Vector3.One * PopScale;
        cardBorder.SetActive(true);
        UISoundHolder.Current.PlayNavigateSound();
        GetComponent<UpgradeCard>()?.IsSelected();
        GetComponent<ReRollCard>()?.IsSelected();
        if (SelectionManager.HasInstance) SelectionManager.Instance.lastSelectedObject = GameObject;
    }

    public void OnDeselect()
    {
        _hasIncreased = false;
        cardBorder.SetActive(false);
    }

    private IEnumerator SwitchOn()
    {
        var control = RequireComponent<Selectable>();
        control.Enabled = false;
        yield return Wait.RealSeconds(_initialDisableTime);
        control.Enabled = true;
        if (cardState != CardState.MoveCard) control.Interactable = true;
    }
}
