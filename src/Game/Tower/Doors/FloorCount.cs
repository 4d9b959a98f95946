namespace CornerOffice.Tower;

/// <summary>Tells at each way up which floor this is, counted from where the climb begins, and how many there are.</summary>
public sealed class FloorCount : Behaviour
{
    [Authored] private TextMesh _words = null!;

    protected override void OnBegin()
    {
        var kinds = LevelGenerator.HasInstance ? LevelGenerator.Instance.FloorInfos.Count : 0;
        if (kinds < 2 || GetComponentInParent<FloorHolder>() is not { } floor) GameObject.SetActive(false);
        else _words.Text = $"{LevelGenerator.Instance.Floors.IndexOf(floor) + 1}/{kinds}";
    }
}
