namespace CornerOffice.Presentation;

/// <summary>A question in front of everything else, which players answer with yes or no. The cursors start on no.</summary>
public sealed class AreYouSurePanel : SingletonBehaviour<AreYouSurePanel>
{
    private const float BoxSeconds = 0.3f;

    public CanvasGroup mainCanvasGroup = null!;
    public WorldSpaceSpringReveal boxReveal = null!;
    public Text questionTextElement = null!;
    public Text yesTextElement = null!;
    public Text noTextElement = null!;
    public Selectable noSelectable = null!;
    public LocalisedString defaultQuestion = new();
    public LocalisedString defaultYesText = new();
    public LocalisedString defaultNoText = new();

    private Action? _yesCallback;
    private Action? _noCallback;
    private bool _canCancel;
    private IEnumerator? _showRoutine;
    private int _changedInFrame;

    public bool IsShowing { get; private set; }

    /// <summary>
    /// Whether the menus behind the question must ignore input. This is true while it is shown, and in the frame in which it is answered.
    /// </summary>
    public static bool HoldsInput => HasInstance && (Instance.IsShowing || Instance._changedInFrame == Time.Frame);

    protected override void OnEnable() => Scenes.ActiveChanged += Withdraw;
    protected override void OnDisable() => Scenes.ActiveChanged -= Withdraw;

    protected override void OnBegin()
    {
        if (IsShowing) return;
        mainCanvasGroup.SetShown(false);
        boxReveal.SetVisible(false, forceVisibility: true, quiet: true);
    }

    protected override void OnFrame()
    {
        if (IsShowing && _canCancel && _changedInFrame != Time.Frame && PlayerInput.AnyPlayerPressesPauseOrBack()) OnNoPressed();
    }

    /// <summary>
    /// Shows a question, which replaces an earlier one. With <paramref name="canCancel"/>, the pause and back buttons mean no.
    /// </summary>
    public void SetShowing(string? question = null, Action? yesAction = null, Action? noAction = null, string? yesText = null,
        string? noText = null, bool canCancel = true)
    {
        Page.Open(this);
        _yesCallback = yesAction;
        _noCallback = noAction;
        _canCancel = canCancel;
        questionTextElement.Value = string.IsNullOrEmpty(question) ? defaultQuestion.Localise() : question;
        yesTextElement.Value = string.IsNullOrEmpty(yesText) ? defaultYesText.Localise() : yesText;
        noTextElement.Value = string.IsNullOrEmpty(noText) ? defaultNoText.Localise() : noText;
        Change(showing: true);
    }

    /// <summary>
    /// Runs an action that affects all players. If there are several, they are asked first, because a single press would decide for all.
    /// </summary>
    public static void AskSeveral(string question, Action yesAction)
    {
        if (PlayerManager.PlayerCount > 1) Instance.SetShowing(question, yesAction);
        else yesAction();
    }

    public void SetHidden()
    {
        Change(showing: false);
        Page.Close(this);
    }

    public void OnYesPressed() => Answer(_yesCallback);
    public void OnNoPressed() => Answer(_noCallback);

    /// <summary>
    /// Closes the question and runs a callback. The callback may ask the next question, so the old callbacks are removed first.
    /// </summary>
    private void Answer(Action? callback)
    {
        _yesCallback = _noCallback = null;
        SetHidden();
        callback?.Invoke();
    }

    /// <summary>Closes the question without an answer when the scene changes, because the page that asked is gone.</summary>
    private void Withdraw(Scene? before, Scene now)
    {
        _yesCallback = _noCallback = null;
        if (IsShowing) SetHidden();
    }

    private void Change(bool showing)
    {
        IsShowing = showing;
        _changedInFrame = Time.Frame;
        PlayerUIController.DeleteAllPlayerCursors(this);
        mainCanvasGroup.SetUsable(false);
        StartRoutine(RoutineUtils.Assign(this, ref _showRoutine, showing ? Show() : Hide()));
    }

    private IEnumerator Show()
    {
        yield return MiscUtils.Fade(mainCanvasGroup, 1);
        boxReveal.SetVisible(true);
        PlayerUIController.AllPlayersFocus(noSelectable);
        yield return Wait.RealSeconds(BoxSeconds);
        mainCanvasGroup.SetUsable(true);
    }

    private IEnumerator Hide()
    {
        boxReveal.SetVisible(false);
        yield return Wait.RealSeconds(BoxSeconds);
        yield return MiscUtils.Fade(mainCanvasGroup, 0);
    }
}
