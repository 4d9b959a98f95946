namespace CornerOffice.Tower;

/// <summary>A piece of the city on which one building can stand.</summary>
public sealed class OpenWorldPlot : Behaviour
{
    [Authored] private bool _canBeSelected = true;
    [Authored] private GameObject _hilight = null!;

    /// <summary>True while the plot is free.</summary>
    public bool CanBeSelected => _canBeSelected;

    public GameObject? Building { get; private set; }

    protected override void OnCreate() => Unhilight();

    public void Hilight() => _hilight.SetActive(true);
    public void Unhilight() => _hilight.SetActive(false);

    public void OccupyPlot(GameObject building)
    {
        _canBeSelected = false;
        Building = building;
    }
}
