namespace CornerOffice.Port;

/// <summary>Keeps its canvas when the scene changes, and disables it in the tower.</summary>
public sealed class LoadCan : Behaviour
{
    protected override void OnEnable() => Scenes.Keep(GameObject);

    protected override void OnFrame()
    {
        if (Scenes.Active.Name == JoyManager.TowerScene) GameObject.SetActive(false);
    }
}
