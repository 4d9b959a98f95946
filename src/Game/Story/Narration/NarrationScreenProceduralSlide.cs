namespace CornerOffice.Story;

/// <summary>A panel that shows the slides of a narration: first the text, and a moment later the choices.</summary>
public sealed class NarrationScreenProceduralSlide : Behaviour
{
    private const float ChoicesDelaySeconds = 0.6f;

    public Text slideText = null!;
    public Transform choicesParent = null!;
    [Template] public NarrationScreenButton choiceButtonPrefab = null!;

    private readonly List<NarrationScreenButton> _buttons = [];
    private IEnumerator? _showRoutine;

    public void SetupWithObject(NarrationObject narrativeObject)
    {
        Clear();
        slideText.Value = narrativeObject.narrationKey.Localise();
        foreach (var (index, choice) in narrativeObject.choices.Index())
        {
            var button = Instantiate(choiceButtonPrefab, choicesParent);
            button.SetupWithChoice(choice, index);
            _buttons.Add(button);
        }
    }

    public void Show()
    {
        choicesParent.GameObject.SetActive(false);
        GameObject.SetActive(true);
        StartRoutine(RoutineUtils.Assign(this, ref _showRoutine, OfferChoices()));
    }

    public void Hide()
    {
        Page.Close(choicesParent);
        GameObject.SetActive(false);
    }

    public void Clear()
    {
        foreach (var button in _buttons) Destroy(button.GameObject);
        _buttons.Clear();
    }

    /// <summary>Gives all players who may answer a cursor on the first choice.</summary>
    public void LetPlayersAnswer() =>
        PlayerUIController.AllPlayersFocus(choicesParent.GetComponentInChildren<Selectable>(), choicesParent);

    private IEnumerator OfferChoices()
    {
        yield return Wait.RealSeconds(ChoicesDelaySeconds);
        // Behind the pause menu, nobody could read the choices, so they wait.
        while (PauseMenu.IsPaused) yield return null;
        choicesParent.GameObject.SetActive(true);
        Page.Open(choicesParent, leavesPlayersOut: true);
        LetPlayersAnswer();
    }
}
