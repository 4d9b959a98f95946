namespace CornerOffice.Port;

/// <summary>The settings of a timed reward box. They are kept when the scene changes.</summary>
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

    /// <summary>Does nothing, since this edition shows no reward boxes.</summary>
    public void ShowBox() { }
}
