namespace CornerOffice.Tower;

/// <summary>
/// The building plots of the scene <c>plots</c>. The arrow keys or WASD select a free plot, and B puts up a building on it.
/// </summary>
public sealed class OpenWorldPlotManager : Behaviour
{
    private const float PlotSpacing = 7;
    private const float FarthestPlot = 10000;

    [Authored] private OpenWorldPlot[] _plots = [];
    [Authored, Template] private GameObject _buildingPrefab = null!;

    private OpenWorldPlot? _selectedPlot;

    protected override void OnFrame()
    {
        MoveOnPress(Key.Left, Key.A, Vector3.Left);
        MoveOnPress(Key.Right, Key.D, Vector3.Right);
        MoveOnPress(Key.Up, Key.W, Vector3.Forward);
        MoveOnPress(Key.Down, Key.S, Vector3.Back);
        if (Input.WasPressed(Key.B) && _selectedPlot is { CanBeSelected: true } plot)
            plot.OccupyPlot(Instantiate(_buildingPrefab, plot.Transform.Position, Quaternion.Identity, plot.Transform));
    }

    /// <summary>Selects the free plot that is nearest to a position. Does nothing if no plot is free.</summary>
    public void SelectPlot(Vector3 targetPosition)
    {
        if (GetNearestPlot(targetPosition) is not { } nearest) return;
        if (_selectedPlot != null) _selectedPlot.Unhilight();
        _selectedPlot = nearest;
        nearest.Hilight();
    }

    /// <summary>Returns the free plot that is nearest to a position, or null.</summary>
    public OpenWorldPlot? GetNearestPlot(Vector3 pos)
    {
        return _plots.Where(plot => plot.CanBeSelected && DistanceTo(plot) < FarthestPlot).MinBy(DistanceTo);

        float DistanceTo(OpenWorldPlot plot) => Vector3.Distance(plot.Transform.Position, pos);
    }

    private void MoveOnPress(Key arrow, Key letter, Vector3 direction)
    {
        if (!Input.WasPressed(arrow) && !Input.WasPressed(letter)) return;
        SelectPlot((_selectedPlot == null ? Vector3.Zero : _selectedPlot.Transform.Position) + direction * PlotSpacing);
    }
}
