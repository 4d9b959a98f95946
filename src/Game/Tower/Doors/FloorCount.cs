namespace CornerOffice.Tower;

/// <summary>Tells beside an elevator which floor this is, counted from where the climb begins, and how many there are.</summary>
public sealed class FloorCount : Behaviour
{
    [Authored] private TextMesh _words = null!;

    /// <summary>Beside a ladder: how far it is to the elevator that brings the fallen back. With {0} for its floor.</summary>
    [Authored] private LocalisedString _nextElevator = new();

    protected override void OnBegin()
    {
        var kinds = LevelGenerator.HasInstance ? LevelGenerator.Instance.FloorInfos.Count : 0;
        if (kinds < 2 || GetComponentInParent<FloorHolder>() is not { } floor) GameObject.SetActive(false);
        else _words.Text = Describe(LevelGenerator.Instance.Floors.IndexOf(floor), kinds);
    }

    private string Describe(int index, int kinds)
    {
        var count = $"{index + 1}/{kinds}";
        if (_nextElevator.IsEmpty) return count;
        return $"{count}  {string.Format(_nextElevator.Localise(), LevelGenerator.Instance.FindNextElevator(index) + 1)}";
    }
}
