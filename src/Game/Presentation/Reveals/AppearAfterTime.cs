namespace CornerOffice.Presentation;

/// <summary>Enables an object after some seconds, and can disable it again later.</summary>
public sealed class AppearAfterTime : Behaviour
{
    /// <summary>Seconds until the object is enabled.</summary>
    public float time = 2;
    public GameObject holder = null!;

    /// <summary>Seconds after which the object is disabled again.</summary>
    [Authored] private float _remainActive = float.PositiveInfinity;

    /// <summary>Whether all players' cursors move to the object's control when it appears.</summary>
    [Authored] private bool _makeSelected;

    private bool _hasAppeared;

    /// <summary>Counts down frame by frame, because a routine would end for good if this object is disabled in the meantime.</summary>
    protected override void OnFrame()
    {
        time -= Time.Delta;
        if (time <= 0 && !_hasAppeared) Appear();
        if (time <= -_remainActive) Disable();
    }

    private void Appear()
    {
        _hasAppeared = true;
        holder.SetActive(true);
        Enabled = float.IsFinite(_remainActive);
        if (_makeSelected) PlayerUIController.AllPlayersFocus(holder.GetComponent<Selectable>());
    }

    public void Disable()
    {
        holder.SetActive(false);
        Enabled = false;
    }
}
