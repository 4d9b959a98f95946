namespace CornerOffice.Port;

/// <summary>The touch controls of a level. Code that offers an action finds the button for it here.</summary>
public sealed class JoyManager : Behaviour
{
    public const string TowerScene = "BuildingScene Tower";

    /// <summary>The touch controls, or null while none are shown.</summary>
    [PerRun] public static JoyManager? instance;

    /// <summary>The buttons. Despite its name, the list doesn't contain the stick.</summary>
    [NotAuthored] public List<MobileButton> joysticks = [];
    public GameObject? Use;

    [Authored] private RectTransform _stickArea = null!;

    /// <summary>
    /// The height of the stick's touch area during a promotion. It is lower than usual, so that it doesn't cover the player's move cards,
    /// which must react to touches then.
    /// </summary>
    [Authored] private float _stickHeightBelowCards;

    private float _stickHeight;

    protected override void OnCreate()
    {
        instance = this;
        _stickHeight = _stickArea.Height;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).GetComponent<MobileButton>() is { } button) joysticks.Add(button);
        if (Find(MobileButton.MyEnum.Use) is { } use) Use = use.GameObject;
        ShowOnlyButtonsInUse();
    }

    protected override void OnFrame()
    {
        ShowOnlyButtonsInUse();

        // In the tower, and in levels that are built like it, many things react to the Use key. So its button is hidden only during a
        // promotion.
        if (Use != null && (Scenes.Active.Name == TowerScene || LevelGenerator.HasInstance)) Use.SetActive(!UpgradeMenuContoller.IsOpen);
    }

    protected override void OnDestroy()
    {
        if (!ReferenceEquals(instance, this)) return;
        instance = null;

        // A player's reference to a button would keep the whole scene in memory.
        foreach (var player in PlayerManager.AllPlayers) player.Input.ForgetTouchControls();
    }

    /// <summary>Shows or hides the first button of a kind, with its animation if it has one.</summary>
    public static void Offer(MobileButton.MyEnum kind, bool isOffered)
    {
        if (instance == null || instance.Find(kind) is not { } button) return;
        button.GameObject.SetActive(isOffered);
        if (button.Anim != null) button.Anim.SetActive(isOffered);
    }

    /// <summary>
    /// Hides the buttons Jump, Secondary and NextMove while they have no use, and during a promotion, when they would cover the cards.
    /// </summary>
    private void ShowOnlyButtonsInUse()
    {
        var isFighting = !UpgradeMenuContoller.IsOpen;
        var hasSecondaryMoves = LevelManager.Level is { hasSecondaryMoveButton: true };
        var hasSpecialMeter = SpecialAbilities.HasInstance && SpecialAbilities.Instance.GameObject.ActiveInHierarchy;
        Find(MobileButton.MyEnum.Jump)?.GameObject.SetActive(isFighting && LevelManager.Level is not { usesJumpButton: false });
        Find(MobileButton.MyEnum.Secondary)?.GameObject.SetActive(isFighting && (hasSecondaryMoves || hasSpecialMeter));
        Find(MobileButton.MyEnum.NextMove)?.GameObject.SetActive(isFighting && hasSecondaryMoves);
        _stickArea.SizeDelta = _stickArea.SizeDelta.WithY(isFighting ? _stickHeight : _stickHeightBelowCards);
    }

    private MobileButton? Find(MobileButton.MyEnum kind)
    {
        foreach (var button in joysticks)
            if (button.kind == kind) return button;
        return null;
    }
}
