namespace CornerOffice.Story;

/// <summary>The job offer. The first refusals each get a different answer.</summary>
public sealed class JobStory : Behaviour
{
    /// <summary>The panels after each refusal, in order. The last one answers all further refusals.</summary>
    [Authored] private GameObject[] _noScenarios = [];

    /// <summary>Panels with buttons. The first panel has the buttons of the offer.</summary>
    [Authored] private GameObject[] _mainChoices = [];

    private int _currentNoNumber;

    protected override void OnBegin()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(delay: 0, followTransform: null);
        ContinueToApplication();
    }

    public void ContinueToApplication()
    {
        foreach (var panel in _noScenarios)
        {
            panel.SetActive(false);
            if (panel.GetComponent<StoryContinue>()?.nextStory is { } next) next.SetActive(false);
        }
        Show(_mainChoices[0]);
    }

    public void SelectNo()
    {
        foreach (var panel in _noScenarios) panel.SetActive(false);
        foreach (var choice in _mainChoices) choice.SetActive(false);
        Show(_noScenarios[Math.Min(_currentNoNumber++, _noScenarios.Length - 1)]);
    }

    private static void Show(GameObject panel)
    {
        panel.SetActive(true);
        PlayerUIController.AllPlayersFocus(panel.GetComponentInChildren<Button>());
    }
}
