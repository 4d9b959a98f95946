namespace CornerOffice.Tower;

/// <summary>The exit of a level. It lights up when no enemy is left. When a hero walks into it, the next scene is loaded.</summary>
public sealed class TriggerDoor : WalkInCollectible
{
    private const float EarliestExitSeconds = 1;
    private const float LeaveSeconds = 0.5f;
    private static readonly Color LitText = new(1, 0.7f, 0.4f, 1);

    public TextMesh? text;

    /// <summary>The object with the collider that heroes walk into. Disabled until the exit opens.</summary>
    [Authored] private GameObject _activeDoor = null!;
    [Authored] private bool _becomeExitWhenAllEnemiesDead = true;
    [Authored] private Material? _materialStrongGlow;
    [Authored] private Renderer[] _rendererStrongGlow = [];
    [Authored] private Material? _materialMildGlow;
    [Authored] private Renderer[] _rendererMildGlow = [];
    [Authored] private Material? _materialTextGlow;

    private bool _isLevelExit;
    private bool _isLeaving;

    protected override void OnBegin() => _activeDoor.SetActive(false);

    protected override void OnFrame()
    {
        if (!_becomeExitWhenAllEnemiesDead || _isLevelExit || Time.SinceSceneLoad <= EarliestExitSeconds) return;
        if (UnitManager.Instance.NoOfEnemies <= 0) BecomeExit();
    }

    public void Activate() => _activeDoor.SetActive(true);
    public override void Collect(CharacterMovement character) => Use();
    public override float CollectRange() => 1.2f;

    /// <summary>Loads the next scene after a moment. Further calls are ignored, since a hero may stand here for several frames.</summary>
    public void Use()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        StartRoutine(Leave());
    }

    private static IEnumerator Leave()
    {
        if (MusicManager.HasInstance) MusicManager.Instance.FadeOut();
        yield return Wait.Seconds(LeaveSeconds);
        SceneController.LoadScene(ExperienceUI.Instance.NextScene);
    }

    private void BecomeExit()
    {
        _isLevelExit = true;
        _rendererStrongGlow.SetSharedMaterial(_materialStrongGlow);
        _rendererMildGlow.SetSharedMaterial(_materialMildGlow);
        if (text != null)
        {
            text.Color = LitText;
            if (_materialTextGlow != null) text.SharedMaterial = _materialTextGlow;
        }
        Activate();
    }
}
