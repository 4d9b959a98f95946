/*
 * Turns a click on an answer into the effects that its choice lists. SetupWithChoice must come
 * first, because the label and the later actions come from its choice. OnClick closes the page and
 * locks the answers, then Answer colours the button, plays the sounds, waits, and hands the
 * actions to Run in their written order. Run reaches the rest of the game through singletons and
 * static controllers.
 */
using static CornerOffice.Story.NarrationObject;
using static CornerOffice.Story.NarrationObject.NarrativeChoice;
using static CornerOffice.Story.NarrationObject.NarrativeChoice.NarrativeChoiceAction;

namespace CornerOffice.Story;

/// <summary>
/// The button for one answer on a slide, with its letter. It takes the colour of the player who picks it, and then runs the answer's
/// actions.
/// </summary>
public sealed class NarrationScreenButton : Behaviour, IMultiplePlayerCursorHandler
{
    public const string c_Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const float ActionDelaySeconds = 0.5f;

    public Text buttonText = null!;
    public Image buttonBG = null!;
    public Color defaultBackgroundBgColor = Color.White;
    public ScaleSpringBounce bounce = null!;

    public NarrativeChoice Choice { get; private set; } = null!;
    public bool IsClickedWithUse => true;

    public void SetupWithChoice(NarrativeChoice choice, int index)
    {
        Choice = choice;
        // Index 0 gives "A) " and index 25 "Z) ". A higher index would throw, which is why
        // NarrationObject reports slides with more choices than letters.
        buttonText.Value = $"{c_Alphabet[index]}) {choice.choiceKey.Localise()}";
        buttonBG.Color = defaultBackgroundBgColor;
    }

    public void OnSelect(Player player) => bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 2);
    public void OnDeselect(Player player) { }
    public RectTransform? RectToFill() => null;

    public void OnClick(Player player)
    {
        // The parent is the slide's choicesParent, the same transform for which the slide opened
        // the page.
        Page.Close(Transform.Parent!);
        // The buttons are disabled, because the mouse would bring a cursor back, and the slide could be answered twice.
        foreach (var choice in Transform.Parent!.GetComponentsInChildren<Selectable>()) choice.Interactable = false;
        bounce.Bounce(xM: 1.004f, xSpeed: -1, yM: 0.5f, ySpeed: 10);
        StartRoutine(Answer(player));
    }

    /// <summary>
    /// Carries out one action. A nextNarration or startStorySequence without its target matches no
    /// case and does nothing, and neither does playSFX, whose sound Answer has already started.
    /// </summary>
    private static void Run(NarrativeChoiceAction action)
    {
        var screen = NarrationScreen.Instance;
        switch (action.actionType)
        {
            case EActionType.nextNarration when action.nextNarrative is { } next: screen.ShowNarrativeChoice(next); break;
            case EActionType.endRun: LevelManager.Instance.EndLevelInVictory(); break;
            case EActionType.increaseMinimumWage: UnlockManager.Instance.RaiseWage(); break;
            case EActionType.endNarration: screen.EndNarrative(); break;
            case EActionType.quitGame: SceneController.LoadQuitScene(); break;
            case EActionType.startStorySequence when action.sequenceToStart is { } sequence:
                StoryMomentController.Instance.PlayStorySequence(sequence, savePreviousSequence: true);
                break;
            // The level ends in victory even if the address is empty and no page opens.
            case EActionType.openSteamPage:
                if (screen.storePageAddress.Length > 0) Application.OpenLink(screen.storePageAddress);
                LevelManager.Instance.EndLevelInVictory();
                break;
        }
    }

    private IEnumerator Answer(Player player)
    {
        buttonBG.Color = player.Details.Colors.playerUIColor;
        foreach (var action in Choice.choiceActions)
            if (action.actionType == EActionType.playSFX) action.sfxToPlayOnChoice.Play();
        // Gives the colour and the sounds half a second before the slide changes. If the game is
        // paused by then, the actions wait until the pause menu closes.
        yield return Wait.RealSeconds(ActionDelaySeconds);
        while (PauseMenu.IsPaused) yield return null;
        // There is no wait between the actions, so those written after one that hides this slide
        // still run in the same step.
        foreach (var action in Choice.choiceActions) Run(action);
    }
}
