namespace CornerOffice.Abilities;

/// <summary>A card that replaces the other cards with new ones. That costs one of the run's rerolls, but not the player's pick.</summary>
public sealed class ReRollCard : Behaviour, IMultiplePlayerCursorHandler
{
    private const string DescriptionKey = "UI_Label_Promotion_Reroll_Desc";

    public Text reRollNumber = null!;
    public EffectSoundBank? rerollSound;

    /// <summary>The note which says that all players share the rerolls. It is shown if there are several players.</summary>
    [Authored] private GameObject _shared = null!;

    private float _secondsShown;

    protected override void OnBegin()
    {
        reRollNumber.Value = $"{UpgradeManager.Instance.numberOfReRolls}";
        _shared.SetActive(PlayerManager.PlayerCount > 1);
        RequireComponent<Button>().Clicked += OnClick;
    }

    protected override void OnFrame() => _secondsShown += Time.RealDelta;

    public void OnSelect(Player player) =>
        UpgradeManager.Instance.SetCardDesciption(LocalisationManager.LocaliseKey(DescriptionKey), player.Details.PlayerIndex);

    public void OnDeselect(Player player) { }
    public RectTransform? RectToFill() => null;

    public void OnClick(Player player)
    {
        if (_secondsShown < PressGuard.SecondsToSee || !IsActiveAndEnabled || !RunProgress.Current.IsAwaiting(player)) return;
        UpgradeManager.Instance.ReRoll();
        PassiveManager.Current.PerformReroll(player.VontelHero);
        rerollSound.Play();
    }

    /// <summary>
    /// Called by the button, which doesn't know which player has clicked. With several players, their cursors call
    /// <see cref="OnClick(Player)"/> instead.
    /// </summary>
    public void OnClick()
    {
        if (PlayerManager.PlayerCount == 1) OnClick(PlayerManager.Main!);
    }

    /// <summary>Called when the event system, instead of a player's cursor, selects the card.</summary>
    public void IsSelected()
    {
        if (PlayerManager.PlayerCount == 1) OnSelect(PlayerManager.Main!);
    }
}
