namespace CornerOffice.Port;

/// <summary>Sees to it that there is an advertisement manager, which then stays from scene to scene.</summary>
public sealed class AddADManager : Behaviour
{
    private const float AwaitSeconds = 1.5f;

    [PerRun] public static bool theFirstTime;

    /// <summary>The manager has had time to start.</summary>
    [PerRun] public static bool Await;

    [NotAuthored] public GameObject? aDManager;

    protected override void OnCreate()
    {
        aDManager = Scenes.FindObject(nameof(ADManager));
        if (aDManager != null) return;
        var template = AssetsManager.Instance.GetAsset<GameObject>(nameof(ADManager))!;
        aDManager = Instantiate(template);
        aDManager.Name = template.Name;
        Scenes.Keep(aDManager);
        this.InvokeDelayed(AwaitSeconds, static () => Await = true);
    }
}
