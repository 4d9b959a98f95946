namespace CornerOffice.Port;

/// <summary>The settings of a timed reward box, kept from scene to scene.</summary>
public sealed class ShowBoxTimer : Behaviour
{
    [PerRun] public static ShowBoxTimer? instance;

    public Transform? box;
    public int interval;
    public bool areaRestrict = true;

    protected override void OnCreate()
    {
        instance = this;
        Scenes.Keep(GameObject);
    }

    /// <summary>This edition shows none.</summary>
    public void ShowBox() { }
}
