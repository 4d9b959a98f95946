namespace CornerOffice.Tower;

/// <summary>
/// An object in a room of the warehouse. Chance and an upgrade level decide whether it appears. This is decided once, when the room
/// appears.
/// </summary>
public sealed class HorizontalLevelObjects : Behaviour
{
    [Authored] private HorizontalLvlObjectType _objectType;

    /// <summary>The lowest upgrade level at which the object appears.</summary>
    [Authored] private int _upgradeLevel;

    /// <summary>From 0 to 1.</summary>
    [Authored] private float _chanceObjectAppears = 1;

    /// <summary>The object that appears instead if the upgrade level is too low.</summary>
    [Authored] private GameObject? _offVersion;

    protected override void OnBegin()
    {
        if (_chanceObjectAppears < Random.Range(0, 100) / 100f) GameObject.SetActive(false);
        else if (HorizontalLevelGenerator.HasInstance && HorizontalLevelGenerator.Instance.LevelOf(_objectType) < _upgradeLevel) GiveWay();
    }

    private void GiveWay()
    {
        if (_offVersion != null)
        {
            // The other object must stay in the room, so that it is removed with the room.
            _offVersion.Transform.SetParent(Transform.Parent);
            _offVersion.SetActive(true);
        }
        GameObject.SetActive(false);
    }
}
