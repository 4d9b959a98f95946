namespace CornerOffice.Abilities;

/// <summary>A gym. Each machine gives its passive to the hero who does the tenth repetition on it.</summary>
public sealed class GymPassivesChoice : PassivesChoice<GymPassivesChoice.GymPassiveOption>
{
    public const int Repetitions = 10;

    /// <summary>The text of a machine's prompt, with {0} for the short description of its passive.</summary>
    [Authored] private LocalisedString _offer = new();

    protected override bool TryStock(GymPassiveOption option)
    {
        if (option is { passive: { } usual, alternativePassive: { } other } && PassiveManager.Current.AlreadyHasPassive(usual))
            option.passive = other;
        option.promptText.Text = string.Format(_offer.Localise(), option.passive?.ShortDescription);
        return true;
    }

    protected override bool IsEarned(GymPassiveOption option) => option.trigger.TriggerCount >= Repetitions;
    protected override void OnChosen(GymPassiveOption option, PassiveData passive, CharacterMovement character) => Celebrate(option);

    public sealed class GymPassiveOption : PassiveOption
    {
        /// <summary>The passive that the machine offers to all players if any player already has the usual one.</summary>
        public PassiveData? alternativePassive;

        public TextMesh promptText = null!;
    }
}
