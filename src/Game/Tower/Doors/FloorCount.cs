namespace CornerOffice.Tower;

/// <summary>
/// A sign at each way up that shows the number of this floor, counted from where the climb begins, and the number of all floors.
/// </summary>
public sealed class FloorCount : Behaviour
{
    [Authored] private TextMesh _words = null!;

    protected override void OnBegin()
    {
        var kinds = LevelGenerator.HasInstance ? LevelGenerator.Instance.FloorInfos.Count : 0;
        if (kinds < 2 || GetComponentInParent<FloorHolder>() is not { } floor)
        {
            GameObject.SetActive(false);
            return;
        }

        // In a custom game, floors have the same numbers as on the setup screen, and the lobby below them is 0.
        var first = CustomGameManager.HasInstance ? 0 : 1;
        _words.Text = $"{LevelGenerator.Instance.Floors.IndexOf(floor) + first}/{kinds - 1 + first}";
    }
}
