namespace CornerOffice.Port;

/// <summary>A button that makes the phone open a page.</summary>
public abstract class ActivityLink : ActivityItem
{
    /// <summary>Whether the button has been connected to its action.</summary>
    [NotAuthored] public bool FirstEnable;

    protected override void OnEnable()
    {
        Ask();
        if (!FirstEnable) RequireComponentInChildren<Button>().Clicked += Open;
        FirstEnable = true;
    }

    /// <summary>Asks the phone whether it supports the page.</summary>
    protected abstract void Ask();
    protected abstract void Open();
}
