namespace CornerOffice.Meta;

/// <content>The form for the name of the player's company, which is shown at the first visit.</content>
public sealed partial class StockExchangeRankingScreen
{
    public CanvasGroup creationScreenGroup = null!;
    public TextField nameInput = null!;

    /// <summary>The prompt that tells players with a pad how to get a name.</summary>
    public WorldSpaceSpringReveal promptReveal = null!;

    public EffectSoundBank? typingSound;
    public EffectSoundBank? noSound;

    /// <summary>The names that are suggested one after another, in a random order.</summary>
    public List<LocalisedString> autoGenNames = [];

    private NameEntry _nameEntry = null!;
    private int _autoGenIndex;
    private bool _newCompanyGroupShowing;
    private Routine? _typeWordRoutine;

    public void OnInputTextChanged()
    {
        if (nameInput.Value != "") typingSound.Play();
    }

    public void OnSuggestNamePressed() => TypeRandomCompanyName(completionAction: null);

    public void TypeRandomCompanyName(Action? completionAction)
    {
        if (autoGenNames.Count == 0) return;
        _autoGenIndex = (_autoGenIndex + 1) % autoGenNames.Count;
        if (_autoGenIndex == 0) autoGenNames.Shuffle();
        _typeWordRoutine?.Stop();
        _typeWordRoutine = StartRoutine(TypeOutWord(autoGenNames[_autoGenIndex].Localise(), completionAction));
    }

    /// <summary>
    /// Called when a player submits the name. The company begins with the saved cash, minus the latest earnings.
    /// <c>PlayCompanyChangeAnimation</c> adds these afterwards.
    /// </summary>
    public void OnSubmitPressed()
    {
        // Nobody can have read a suggestion that is still being typed out.
        if (!_newCompanyGroupShowing || _typeWordRoutine is { HasEnded: false }) return;
        var name = nameInput.Value.Trim();
        if (name == "")
        {
            noSound.Play();
            nameInput.Select();
            return;
        }
        Market.Companies.Add(new(name, GameSaveDataController.Current!.OwnedMetaCurrency - Market.CashEarnedToAnimate));
        GameSaveDataController.TrySave();
        _newCompanyGroupShowing = false;
    }

    private IEnumerator ShowCreateNewCompanyScreen()
    {
        _newCompanyGroupShowing = true;
        _nameEntry.Begin();
        creationScreenGroup.SetUsable(true);
        yield return MiscUtils.Fade(creationScreenGroup, 1);
        nameInput.Select();
        while (_newCompanyGroupShowing) yield return null;
        EventSystem.Selected = null;
        creationScreenGroup.SetUsable(false);
        yield return MiscUtils.Fade(creationScreenGroup, 0);
    }

    /// <summary>
    /// Reads the keys that suggest or submit a name: Tab and Return, or buttons of a pad. All other keys belong to the text field.
    /// </summary>
    private void ReadNamingInput()
    {
        _nameEntry.Update();
        if (!_nameEntry.IsListening) return;
        if (NameEntry.IsSuggestionAskedOnPad || Input.WasPressed(Key.Tab)) OnSuggestNamePressed();
        if (NameEntry.IsSubmitPressedOnPad || Input.WasReleased(Key.Return)) OnSubmitPressed();
    }

    private IEnumerator TypeOutWord(string word, Action? completion)
    {
        var submittableFrom = Time.RealNow + PressGuard.SecondsToSee;
        for (var letters = 1; letters <= word.Length; letters++)
        {
            typingSound.Play();
            yield return Wait.RealSeconds(Random.Range(0.05f, 0.15f));
            nameInput.SetWithoutNotice(word[..letters]);
            nameInput.CaretPosition = letters;
        }
        nameInput.Select();
        nameInput.Mark();
        while (Time.RealNow < submittableFrom) yield return null;
        completion?.Invoke();
    }
}
