namespace CornerOffice.Port;

/// <summary>A button that has the phone open a page.</summary>
public abstract class ActivityLink : ActivityItem
{
    /// <summary>Its button has got its click.</summary>
    [NotAuthored] public bool FirstEnable;

    protected override void OnEnable()
    {
        Ask();
        if (!FirstEnable) RequireComponentInChildren<Button>().Clicked += Open;
        FirstEnable = true;
    }

    protected abstract void Ask();
    protected abstract void Open();
}
