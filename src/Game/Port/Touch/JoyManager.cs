namespace CornerOffice.Port;

/// <summary>The touch controls of a level. Knows their buttons, so that whoever offers an action can show the one for it.</summary>
public sealed class JoyManager : Behaviour
{
    public const string TowerScene = "BuildingScene Tower";

    /// <summary>None while no touch controls are shown.</summary>
    [PerRun] public static JoyManager? instance;

    [NotAuthored] public List<MobileButton> joysticks = [];
    public GameObject? Use;

    protected override void OnCreate()
    {
        instance = this;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).GetComponent<MobileButton>() is { } button) joysticks.Add(button);
        if (Find(MobileButton.MyEnum.Use) is { } use) Use = use.GameObject;
        ShowOnlyButtonsInUse();
    }

    protected override void OnFrame()
    {
        ShowOnlyButtonsInUse();

        // In the tower, and in what is built like it, there is always something to pick up.
        if (Use != null && (Scenes.Active.Name == TowerScene || LevelGenerator.HasInstance)) Use.SetActive(true);
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }

    /// <summary>Shows or hides the first button of a kind with its hint, where there is one.</summary>
    public static void Offer(MobileButton.MyEnum kind, bool isOffered)
    {
        if (instance == null || instance.Find(kind) is not { } button) return;
        button.GameObject.SetActive(isOffered);
        if (button.Anim != null) button.Anim.SetActive(isOffered);
    }

    private void ShowOnlyButtonsInUse()
    {
        var hasSecondaryMoves = LevelManager.Level is { hasSecondaryMoveButton: true };
        var hasSpecialMeter = SpecialAbilities.HasInstance && SpecialAbilities.Instance.GameObject.ActiveInHierarchy;
        Find(MobileButton.MyEnum.Jump)?.GameObject.SetActive(LevelManager.Level is not { usesJumpButton: false });
        Find(MobileButton.MyEnum.Secondary)?.GameObject.SetActive(hasSecondaryMoves || hasSpecialMeter);
        Find(MobileButton.MyEnum.NextMove)?.GameObject.SetActive(hasSecondaryMoves);
    }

    private MobileButton? Find(MobileButton.MyEnum kind)
    {
        foreach (var button in joysticks)
            if (button.kind == kind) return button;
        return null;
    }
}
