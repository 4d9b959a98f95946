namespace CornerOffice.Story;

/// <summary>Brings the helicopter down for a sequence, and sends it away when this object is removed.</summary>
public sealed class StoryHelicopterSwooper : Behaviour
{
    private const float HoverHeight = 5;

    /// <summary>The helicopter. If it is not set, the scene's helicopter is used.</summary>
    public BossHelicopter? helicopter;

    public float timeToDescend;
    public float zOffset;

    protected override void OnBegin()
    {
        if (helicopter == null) helicopter = BossHelicopter.Instance.OrNull();
        if (helicopter != null) StartRoutine(Swoop(helicopter));
    }

    protected override void OnDestroy()
    {
        if (helicopter != null && helicopter.GameObject.ActiveInHierarchy) helicopter.Leave();
    }

    private IEnumerator Swoop(BossHelicopter flown)
    {
        var height = Transform.Position.Y + HoverHeight;
        flown.Show();
        flown.OffsetZ(zOffset);
        flown.SetAscendingDescending(ascending: false, descending: true, height);
        yield return Wait.Seconds(timeToDescend);
        flown.SetAscendingDescending(ascending: false, descending: false, height);
    }
}
