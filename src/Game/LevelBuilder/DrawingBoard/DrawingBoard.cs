namespace CornerOffice.LevelBuilder;

/// <summary>
/// The screen of the level builder. It passes the strokes of the pointer to the chosen tool. Time stands still, so that everything stays
/// where it was placed.
/// </summary>
public sealed class DrawingBoard : Behaviour
{
    /// <summary>How many edits can be undone.</summary>
    private const int MaxSteps = 50;

    [Authored] private LevelBuilderController _builder = null!;
    [Authored] private DrawingView _view = null!;
    [Authored] private DrawingMarks _marks = null!;
    [Authored] private Transform _toolButtons = null!;
    [Authored] private Transform _choices = null!;
    [Authored, Template] private ChoiceButton _choiceButton = null!;
    [Authored] private Text _note = null!;
    [Authored] private Color _hintColor;
    [Authored] private Color _objectionColor;
    [Authored] private EffectSoundBank? _drawSound;
    [Authored] private EffectSoundBank? _refuseSound;
    [Authored] private EffectSoundBank? _chooseSound;

    /// <summary>Copies of the level from before each edit, the latest last.</summary>
    private readonly List<LevelBuilderLevelObject> _earlier = [];

    private DrawingTool[] _tools = [];

    public LevelBuilderController Builder => _builder;
    public DrawingView View => _view;
    public DrawingMarks Marks => _marks;
    public DrawingTool Tool { get; private set; } = null!;
    public string Note => _note.Value;

    /// <summary>Called after each edit and each undo.</summary>
    [NotAuthored] public Action? Edited;

    protected override void OnCreate()
    {
        _tools = _toolButtons.GetComponentsInChildren<DrawingTool>(includeInactive: true);
        _builder.RefreshRuntimeParent();
    }

    protected override void OnBegin() => TimeManager.Instance.FreezeTime(this);

    protected override void OnFrame()
    {
        var isAsked = Input.IsHeld(Key.LeftControl) || Input.IsHeld(Key.RightControl);
        if (isAsked && Input.WasPressed(Key.Z) && !EventSystem.IsTyping && !AreYouSurePanel.HoldsInput) TakeBack();
    }

    /// <summary>Replaces the current level with another one.</summary>
    public void Open(LevelBuilderLevelObject level)
    {
        var mode = level.LevelBuilderType;
        _earlier.Clear();
        Build(level);
        _builder.UpdateUIGrid(mode);
        _view.Frame(level);
        foreach (var tool in _tools) tool.GameObject.SetActive(tool.Serves(mode));
        Take(_tools.First(tool => tool.Serves(mode)));
    }

    public void Take(DrawingTool tool)
    {
        Tool = tool;
        foreach (var other in _tools) other.Button.ShowChosen(other == tool);
        _marks.SetGhost(null);
        tool.Prepare();
        ShowChoices();
        Tell(tool.Hint);
    }

    /// <summary>Shows what a stroke would do, and returns it.</summary>
    public Proposal Preview(Stroke stroke)
    {
        _marks.Hide();
        var proposal = Tool.Propose(stroke);
        _marks.Judge(proposal);
        return proposal;
    }

    public void Apply(Stroke stroke)
    {
        var proposal = Preview(stroke);
        _marks.Hide();
        if (proposal.Objection is { } objection) Refuse(objection);
        else if (proposal.Edit is { } edit) Edit(edit, proposal.Question);
    }

    /// <summary>
    /// Changes the level. If <paramref name="questionKey"/> is given, the player is asked first, and can refuse the change.
    /// </summary>
    public void Edit(Action edit, string? questionKey = null)
    {
        if (questionKey is not null)
        {
            BuilderTexts.Ask(questionKey, () => Edit(edit));
            return;
        }
        var before = SerializationHelpers.CloneSerializableObject(_builder.CurrentLevel);
        edit();
        if (LevelInspection.Inspect(_builder.CurrentLevel) != LevelFault.None)
        {
            // The changed level could not be saved or opened again, so the edit is undone.
            Build(before);
            Refuse("Too Much");
            return;
        }
        _earlier.Add(before);
        if (_earlier.Count > MaxSteps) _earlier.RemoveAt(0);
        Edited?.Invoke();
        _marks.ShowLevel();
        _drawSound.Play();
        Tell(Tool.Hint);
    }

    public void TakeBack()
    {
        if (_earlier.Count == 0)
        {
            Refuse("Nothing To Take Back");
            return;
        }
        var level = _earlier.Pop();
        level.DisplayName = _builder.CurrentLevel.DisplayName;
        _marks.Hide();
        Build(level);
        Edited?.Invoke();
        _chooseSound.Play();
        Tell(BuilderTexts.Get("Taken Back"));
    }

    public void Tell(string words)
    {
        _note.Value = words;
        _note.Color = _hintColor;
    }

    public void Refuse(string textKey)
    {
        _note.Value = BuilderTexts.Get(textKey);
        _note.Color = _objectionColor;
        _refuseSound.Play();
    }

    public void PlayChooseSound() => _chooseSound.Play();

    private void Build(LevelBuilderLevelObject level)
    {
        _builder.CurrentLevel = level;
        _builder.RegenLevel(fromAsset: null);
        if (level.LevelBuilderType == ELevelBuilderMode.XY) _builder.ShowCells();
        else _builder.ClearAllXYGeometry();
        _marks.ShowLevel();
    }

    private void ShowChoices()
    {
        ChoiceButton.RemoveAll(_choices);
        foreach (var choice in Tool.Choices)
            Instantiate(_choiceButton, _choices).SetUp(choice with { Choose = choice.Choose + ShowChoices + PlayChooseSound });
    }
}
