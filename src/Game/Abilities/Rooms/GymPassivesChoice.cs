namespace CornerOffice.Abilities;

/// <summary>Exercise machines, each of which grants its passive to the hero who does the tenth repetition on it.</summary>
public sealed class GymPassivesChoice : PassivesChoice<GymPassivesChoice.GymPassiveOption>
{
    public const int Repetitions = 10;

    /// <summary>Around the short description of what a machine gives.</summary>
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
        /// <summary>Offered to all where any player has the usual one.</summary>
        public PassiveData? alternativePassive;

        public TextMesh promptText = null!;
    }
}
