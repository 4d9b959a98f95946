namespace CornerOffice.Story;

/// <summary>A slide of a narration: a text, and choices that lead on.</summary>
public sealed class NarrationObject : DataAsset
{
    public LocalisedString narrationKey = new();
    public List<NarrativeChoice> choices = [];

    protected override IEnumerable<string> FindFaults()
    {
        var most = NarrationScreenButton.c_Alphabet.Length;
        if (choices.Count == 0 || choices.Count > most) yield return $"{Name} needs 1 to {most} choices";
        foreach (var (index, choice) in choices.Index())
            if (!choice.choiceActions.Exists(static action => action.LeavesSlide)) yield return $"{Name}: choice {index + 1} leads nowhere";
    }

    public sealed class NarrativeChoice
    {
        public LocalisedString choiceKey = new();

        public List<NarrativeChoiceAction> choiceActions = [];

        /// <summary>
        /// An action of a choice. In content, it begins with its kind, such as <c>endNarration</c> or <c>nextNarration: { nextNarrative:
        /// Small Print }</c>.
        /// </summary>
        public sealed class NarrativeChoiceAction
        {
            public enum EActionType
            {
                nextNarration,
                playSFX,
                endRun,
                increaseMinimumWage,
                endNarration,
                startStorySequence,
                openSteamPage,
                quitGame,
            }

            [Kind] public EActionType actionType;
            public NarrationObject? nextNarrative;
            public EffectSoundBank? sfxToPlayOnChoice;
            public StoryMomentSequence? sequenceToStart;

            /// <summary>
            /// Whether the action leaves the slide. Every choice needs such an action, because a slide can be answered only once.
            /// </summary>
            public bool LeavesSlide => actionType == EActionType.nextNarration
                ? nextNarrative != null
                : actionType is EActionType.endRun or EActionType.endNarration or EActionType.openSteamPage or EActionType.quitGame;
        }
    }
}
