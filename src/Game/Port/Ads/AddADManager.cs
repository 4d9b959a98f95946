namespace CornerOffice.Port;

/// <summary>Creates the advertisement manager if there is none. The manager stays when scenes change.</summary>
public sealed class AddADManager : Behaviour
{
    private const float AwaitSeconds = 1.5f;

    /// <summary>Nothing in the game uses this.</summary>
    [PerRun] public static bool theFirstTime;

    /// <summary>Whether the manager has had time to start.</summary>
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
