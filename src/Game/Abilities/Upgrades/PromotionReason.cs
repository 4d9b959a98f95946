namespace CornerOffice.Abilities;

/// <summary>
/// The text above the cards that says that this promotion is a present, and so didn't need a full experience bar. It also says whether
/// another promotion is waiting behind a door.
/// </summary>
public sealed class PromotionReason : Behaviour
{
    [Authored] private LocalisedString _present = new();
    [Authored] private LocalisedString _presentBeforeDoor = new();

    protected override void OnEnable()
    {
        var words = RequireComponent<Text>();
        words.Enabled = RunProgress.Current.IsPresent;
        var isDoorWaiting = ExperienceUI.HasInstance && ExperienceUI.Instance.AnyPromotionDoorsActive;
        words.Value = (isDoorWaiting ? _presentBeforeDoor : _present).Localise();
    }
}
