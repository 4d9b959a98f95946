namespace CornerOffice.Abilities;

/// <summary>Spends one of the run's rerolls on new cards. It does not use up the player's pick.</summary>
public sealed class ReRollCard : Behaviour, IMultiplePlayerCursorHandler
{
    private const float SecondsUntilInteractive = 0.4f;
    private const string DescriptionKey = "UI_Label_Promotion_Reroll_Desc";

    public Text reRollNumber = null!;
    public EffectSoundBank? rerollSound;

    /// <summary>Several have them together.</summary>
    [Authored] private GameObject _shared = null!;

    [Authored] private SharedExpense _rerolls = null!;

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
        if (_secondsShown < SecondsUntilInteractive || !IsActiveAndEnabled || !RunProgress.Current.IsAwaiting(player)) return;
        if (!_rerolls.TryConfirm(player)) return;
        UpgradeManager.Instance.ReRoll();
        UpgradeManager.Instance.upgradeScreen.RequireComponentInChildren<RollCall>().Renew();
        PassiveManager.Current.PerformReroll(player.VontelHero);
        rerollSound.Play();
    }

    /// <summary>The button's own click, which does not say which player clicked.</summary>
    public void OnClick()
    {
        if (PlayerManager.PlayerCount == 1) OnClick(PlayerManager.Main!);
    }

    /// <summary>The engine's own selection has reached it.</summary>
    public void IsSelected()
    {
        if (PlayerManager.PlayerCount == 1) OnSelect(PlayerManager.Main!);
    }
}
