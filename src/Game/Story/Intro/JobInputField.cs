namespace CornerOffice.Story;

/// <summary>Asks for the name of the friend who referred the hero. Players type it, or choose a suggestion with a gamepad.</summary>
public sealed class JobInputField : Behaviour
{
    private const int MaxLetters = 8;

    [Authored] private TextField _nameInput = null!;
    [Authored] private EffectSoundBank? _typingSound;

    /// <summary>The prompt that tells players with a gamepad how to get a suggestion.</summary>
    [Authored] private WorldSpaceSpringReveal _promptReveal = null!;

    /// <summary>Buttons that suggest and submit a name, for players who have only a mouse or a touch screen.</summary>
    [Authored] private GameObject _pointerButtons = null!;

    [Authored] private EffectSoundBank? _noSound;
    [Authored] private List<LocalisedString> _autoGenNames = [];

    private int _autoGenIndex;
    private IEnumerator? _typeWordRoutine;

    /// <summary>Whether a suggestion is being typed out. Nobody can have read it yet, so it can't be submitted.</summary>
    private bool _isWriting;

    private bool _sceneChangeStarted;
    private NameEntry _nameEntry = null!;
    private bool _isPressingReturn;

    private string TypedName => _nameInput.Value.Trim();

    protected override void OnCreate() => _nameEntry = new(_nameInput, _promptReveal);

    protected override void OnEnable()
    {
        _nameEntry.Begin();
        PlayerInput.OnMainPlayerControllerTypeChanged += OnMainControllerTypeChanged;
    }

    protected override void OnBegin()
    {
        _nameInput.CharacterLimit = MaxLetters;
        _autoGenNames.Shuffle();
    }

    protected override void OnFrame()
    {
        if (_sceneChangeStarted) return;

        _pointerButtons.SetActive(!NameEntry.IsLeftToPads && PlayerManager.Main is { Input.LastInputWasPointer: true });

        // Only the selected field receives letters, and a click elsewhere would remove the selection.
        EventSystem.Selected = _nameInput.GameObject;

        // Space confirmed the panels before this one. Here it would only add blanks, which leave no room for a name.
        if (_nameInput.Value.Length > 0 && TypedName.Length == 0) _nameInput.SetWithoutNotice("");
        _nameEntry.Update();
        if (!_nameEntry.IsListening) return;
        if (NameEntry.IsSuggestionAskedOnPad) SuggestNextName();
        if (_isWriting) _isPressingReturn = false;
        if (_isWriting) return;
        _isPressingReturn |= Input.WasPressed(Key.Return);
        var isReturnReleased = _isPressingReturn && Input.WasReleased(Key.Return);
        if (isReturnReleased || NameEntry.IsSubmitPressedOnPad) OnSubmitPressed();
    }

    protected override void OnDisable() => PlayerInput.OnMainPlayerControllerTypeChanged -= OnMainControllerTypeChanged;

    public void OnMainControllerTypeChanged(EControllerType typeChanged) =>
        _promptReveal.SetVisible(NameEntry.IsLeftToPads);

    public void OnSubmitPressed()
    {
        if (_sceneChangeStarted || _isWriting) return;
        if (TypedName.Length == 0)
        {
            _noSound.Play();
            SuggestNextName();
            return;
        }
        _sceneChangeStarted = true;
        EventSystem.Selected = null;
        SaveFriendsName();
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.Hole, followTransform: null,
            static () => SceneController.LoadScene(LevelInfo.NormalTower.introScene));
        GameSaveDataController.TrySave();
    }

    public void SaveFriendsName()
    {
        if (TypedName.Length > 0) GameSaveDataController.GetLevelData(LevelManager.Level)?.SetFriendsName(TypedName);
    }

    public void PlaySingleTypeSound()
    {
        if (_nameInput.Value.Length > 0) _typingSound.Play();
    }

    public IEnumerator TypeOutWord(string wordToType)
    {
        _isWriting = true;
        var submittableFrom = Time.RealNow + PressGuard.SecondsToSee;
        for (var i = 0; i < wordToType.Length; i++)
        {
            _typingSound.Play();
            yield return Wait.RealSeconds(Random.Range(0.05f, 0.15f));
            _nameInput.SetWithoutNotice(wordToType[..(i + 1)]);
            _nameInput.CaretPosition = i + 1;
        }
        _nameInput.Mark();
        while (Time.RealNow < submittableFrom) yield return null;
        _isWriting = false;
    }

    public void SuggestNextName()
    {
        if (_autoGenNames.Count == 0) return;
        if (++_autoGenIndex >= _autoGenNames.Count)
        {
            _autoGenNames.Shuffle();
            _autoGenIndex = 0;
        }
        StartRoutine(RoutineUtils.Assign(this, ref _typeWordRoutine, TypeOutWord(_autoGenNames[_autoGenIndex].Localise())));
    }
}
