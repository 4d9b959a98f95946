/*
 * Instantiates one of two canvases by asset name and remembers the copy, which HideCarzyBox
 * disables but doesn't destroy. CrazyBox reaches this object through the static instance, which
 * OnCreate sets.
 */
namespace CornerOffice.Port;

/// <summary>Shows the reward chest on a landscape or portrait screen, and hides it.</summary>
public sealed class CrazyBoxManager : Behaviour
{
    [PerRun] public static CrazyBoxManager? instance;

    [NotAuthored] public GameObject? carzyBoxPanel;

    protected override void OnCreate() => instance = this;

    public void CreateCarzyBox_hor() => Create("CrazyBoxCanvas_hor");
    public void CreateCarzyBox_ver() => Create("CrazyBoxCanvas_ver");

    public void HideCarzyBox()
    {
        if (carzyBoxPanel != null) carzyBoxPanel.SetActive(false);
    }

    private void Create(string template)
    {
        // If the asset isn't found, carzyBoxPanel keeps its earlier value.
        if (AssetsManager.Instance.GetAsset<GameObject>(template) is { } panel) carzyBoxPanel = Instantiate(panel);
    }
}
