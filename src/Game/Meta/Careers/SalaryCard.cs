namespace CornerOffice.Meta;

/// <summary>A salary, which is a difficulty. Players are refused a salary that is higher than they have earned.</summary>
public sealed class SalaryCard : ChoiceCard
{
    /// <summary>The stamp that is shown when the salary is refused.</summary>
    public GameObject failSprite = null!;

    /// <summary>The stamp that is shown when the salary is accepted.</summary>
    public GameObject Joy = null!;

    public LocalisedString descriptionKey = new();

    /// <summary>The text that tells players how to earn this salary.</summary>
    public LocalisedString rejectedKey = new();

    [NotAuthored] public SalaryScreen salaryScreen = null!;

    [Authored] private int _difficultyLevel;
    [Authored] private Text _descriptionText = null!;
    [Authored] private GameObject _border = null!;
    [Authored] private GameObject _lock = null!;
    [Authored] private EffectSoundBank? _yesClickSound;

    private static LevelSaveData? Progress => GameSaveDataController.GetLevelData(LevelManager.Level);

    private bool IsEarned => (Progress?.MinimumWage ?? 0) >= _difficultyLevel;

    protected override void OnCreate()
    {
        salaryScreen = RequireComponentInParent<SalaryScreen>();
        failSprite.SetActive(false);
        _border.SetActive(false);
        _lock.SetActive(!IsEarned);
    }

    public override void OnSelect(Player player) => ScaleIncrease();
    public override void OnDeselect(Player player) => DecreaseIncrease();
    public override void OnClick(Player player) => Fail();

    /// <summary>Despite its name, called whenever a player asks for this salary. It is refused only if they have not earned it.</summary>
    public void Fail()
    {
        if (salaryScreen.IsDecided) return;
        if (IsEarned)
        {
            SelectCard();
            return;
        }
        OpenAD.Instance.Quenzo(JumpSceneOpenAD.GameUIPlacement, openBanner: false);
        failSprite.SetActive(true);
        _border.SetActive(false);
        _descriptionText.Value = rejectedKey.Localise();
        Refuse(rumbleSeconds: 0.4f, rumbleStrength: 1);
    }

    /// <summary>Sets the difficulty. It is written with the next save.</summary>
    public void SelectCard()
    {
        Joy.SetActive(true);
        Log.Info($"Select card with difficulty {_difficultyLevel}");
        OpenAD.Instance.Quenzo(JumpSceneOpenAD.GameUIPlacement, openBanner: false);
        _yesClickSound.Play(Transform.Position);
        Progress?.SetDifficultyLevel(_difficultyLevel);
        salaryScreen.Exit();
    }

    public void ScaleIncrease()
    {
        if (!hasIncreased) _hoverOverSound.Play(Transform.Position);
        Enlarge();
        _border.SetActive(!failSprite.ActiveSelf);
        _descriptionText.Value = (IsEarned ? descriptionKey : rejectedKey).Localise();
    }

    public void DecreaseIncrease()
    {
        Shrink();
        _border.SetActive(false);
    }
}
