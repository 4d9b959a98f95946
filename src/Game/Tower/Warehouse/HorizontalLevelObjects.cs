namespace CornerOffice.Tower;

/// <summary>A thing in a room that stands only by chance, or from an upgrade level on. It is settled once, with its room.</summary>
public sealed class HorizontalLevelObjects : Behaviour
{
    [Authored] private HorizontalLvlObjectType _objectType;
    [Authored] private int _upgradeLevel;
    [Authored] private float _chanceObjectAppears = 1;

    /// <summary>Stands in its place while the level is too low.</summary>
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
            // It stays in the room, to be taken down with it.
            _offVersion.Transform.SetParent(Transform.Parent);
            _offVersion.SetActive(true);
        }
        GameObject.SetActive(false);
    }
}
