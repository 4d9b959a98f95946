namespace CornerOffice.Presentation;

/// <summary>Switches an object on after some seconds, and perhaps off again later.</summary>
public sealed class AppearAfterTime : Behaviour
{
    public float time = 2;
    public GameObject holder = null!;

    [Authored] private float _remainActive = float.PositiveInfinity;

    /// <summary>Every player's cursor goes to the object's control.</summary>
    [Authored] private bool _makeSelected;

    protected override void OnFrame()
    {
        time -= Time.Delta;
        if (time > 0) return;
        holder.SetActive(true);
        if (float.IsFinite(_remainActive)) this.InvokeDelayed(_remainActive, Disable);
        Enabled = false;
        if (_makeSelected) PlayerUIController.AllPlayersFocus(holder.GetComponent<Selectable>());
    }

    public void Disable() => holder.SetActive(false);
}
