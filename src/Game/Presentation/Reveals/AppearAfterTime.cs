namespace CornerOffice.Presentation;

/// <summary>Switches an object on after some seconds, and perhaps off again later.</summary>
public sealed class AppearAfterTime : Behaviour
{
    public float time = 2;
    public GameObject holder = null!;

    [Authored] private float _remainActive = float.PositiveInfinity;

    /// <summary>Every player's cursor goes to the object's control.</summary>
    [Authored] private bool _makeSelected;

    private bool _hasAppeared;

    /// <summary>It counts the time in frames: a routine would not outlive its object's being switched off meanwhile.</summary>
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
