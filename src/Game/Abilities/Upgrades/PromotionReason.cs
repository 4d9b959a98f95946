namespace CornerOffice.Abilities;

/// <summary>Says over the cards why they come up when no bar was filled for them, and whether another promotion waits.</summary>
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
